import {cameraBlocks} from './camera.js';
import {controlBlocks} from './control.js';
import {flightBlocks} from './flight.js';
import {sensorBlocks} from './sensors.js';
import {additionBlocks, toolBlocks} from './tools.js';
import {visionBlocks} from './vision.js';

// All blocks that are ours, by the names under which programs are saved. Each says
//     shape      'statement' if not said otherwise, 'hat', 'last', 'number', 'condition' or 'addition'
//     slots      what it holds, in the order of its text "Block.<name>"
//     isMotion   has room for an addition
//     isList     its text has a line for each part between commas
//     isNarrow   an addition stands below the text
//     lasts      the seconds that it takes at least, also when the drone answers sooner
// and either `run`, what the page does itself, or the `command` that the drone gets. The drone's answer ends the block.
export const ourBlocks = {
    ...controlBlocks, ...flightBlocks, ...toolBlocks, ...additionBlocks, ...sensorBlocks, ...visionBlocks,
    ...cameraBlocks,
};
