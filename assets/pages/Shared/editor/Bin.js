import * as Blockly from 'blockly/core';
import trash from '../../../GameMain/UI/Icon2/trash.svg';

// Where blocks are thrown away: one more of the round buttons, which opens for the block that is held over it.
export class Bin extends Blockly.DeleteArea {
    id = 'bin';
    element = document.createElement('div');

    constructor(workspace) {
        super();
        this.element.className = 'bin';
        this.element.style.setProperty('--icon', `url('${trash}')`);
        const {DELETE_AREA, DRAG_TARGET} = Blockly.ComponentManager.Capability;
        workspace.getComponentManager().addComponent(
            {component: this, weight: 1, capabilities: [DELETE_AREA, DRAG_TARGET]});
    }

    // Fingers aren't exact.
    getClientRect() {
        const {top, bottom, left, right, height} = this.element.getBoundingClientRect();
        const around = height / 2;
        return new Blockly.utils.Rect(top - around, bottom + around, left - around, right + around);
    }

    onDragEnter() {
        this.element.classList.toggle('open', this.wouldDelete_);
    }

    onDragExit() {
        this.element.classList.remove('open');
    }

    onDrop() {
        this.element.classList.remove('open');
    }
}
