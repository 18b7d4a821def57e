import minus from '../../../GameMain/UI/Icon2/minus.svg';
import plus from '../../../GameMain/UI/Icon2/plus.svg';
import redo from '../../../GameMain/UI/Icon2/arrow-forward-up.svg';
import undo from '../../../GameMain/UI/Icon2/arrow-back-up.svg';
import whole from '../../../GameMain/UI/Icon2/focus-centered.svg';
import {Bin} from './Bin.js';

// Round buttons in the corner of the workspace, since fingers have no shortcuts.
export function addButtons(workspace) {
    const buttons = [
        [undo, () => workspace.undo(false)],
        [redo, () => workspace.undo(true)],
        [plus, () => workspace.zoomCenter(2)],
        [minus, () => workspace.zoomCenter(-2)],
        [whole, () => showAll(workspace)],
    ];
    const row = document.createElement('div');
    row.className = 'buttons';
    for (const [icon, press] of buttons) {
        const button = document.createElement('button');
        button.style.setProperty('--icon', `url('${icon}')`);
        // A number that is still open is a step of its own, which Blockly notes after the next picture.
        button.addEventListener('click', () => {
            workspace.hideChaff(true);
            requestAnimationFrame(() => setTimeout(press));
        });
        row.append(button);
    }
    row.append(new Bin(workspace).element);
    workspace.getInjectionDiv().append(row);
    workspace.recordDragTargets();  // now that the bin has a place
}

// Short programs keep their size.
function showAll(workspace) {
    workspace.zoomToFit();
    const {startScale} = workspace.options.zoomOptions;
    if (workspace.scale <= startScale) return;
    workspace.setScale(startScale);
    workspace.scrollCenter();
}
