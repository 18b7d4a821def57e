import bulb from '../../../GameMain/UI/Icon2/bulb.svg';
import mathSymbols from '../../../GameMain/UI/Icon2/math-symbols.svg';
import camera from '../../../GameMain/UI/Icon2/camera.svg';
import drone from '../../../GameMain/UI/Icon2/drone.svg';
import eye from '../../../GameMain/UI/Icon2/eye.svg';
import gauge from '../../../GameMain/UI/Icon2/gauge.svg';
import loop from '../../../GameMain/UI/Icon2/refresh.svg';
import puzzle from '../../../GameMain/UI/Icon2/puzzle.svg';
import tag from '../../../GameMain/UI/Icon2/tag.svg';
import {cameraBlocks} from '../blocks/camera.js';
import {controlBlocks} from '../blocks/control.js';
import {flightBlocks} from '../blocks/flight.js';
import {sensorBlocks} from '../blocks/sensors.js';
import {additionBlocks, toolBlocks} from '../blocks/tools.js';
import {visionBlocks} from '../blocks/vision.js';

// The drawers of the toolbox, each with its colour. `blocks` are ours, `standard` ones come with Blockly, and Blockly
// itself fills the drawers that have a `custom` name. "Category.<name>" is the text.
export const Categories = {
    Flight: {colour: '#2563eb', icon: drone, blocks: flightBlocks},
    Control: {colour: '#c2570c', icon: loop, blocks: controlBlocks},
    Tools: {colour: '#c02672', icon: bulb, blocks: {...toolBlocks, ...additionBlocks}},
    Sensors: {colour: '#0f766e', icon: gauge, blocks: sensorBlocks},
    Vision: {colour: '#7c3aed', icon: eye, blocks: visionBlocks},
    Camera: {colour: '#0e7490', icon: camera, blocks: cameraBlocks},
    Numbers: {
        colour: '#15803d',
        icon: mathSymbols,
        standard: [
            'math_number', 'math_arithmetic', 'math_modulo', 'math_round', 'math_random_int', 'logic_compare',
            'logic_operation', 'logic_negate', 'logic_boolean',
        ],
    },
    Variables: {colour: '#a16207', icon: tag, custom: 'VARIABLE'},
    Functions: {colour: '#be3144', icon: puzzle, custom: 'PROCEDURE'},
};
