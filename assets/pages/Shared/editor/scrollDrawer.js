import * as Blockly from 'blockly/core';

// A finger that swipes up or down over the blocks of a long drawer scrolls it, as it does beside them. Blockly would
// take the chosen block out, so none is chosen then.
export function scrollDrawer(drawer) {
    const inside = drawer.getWorkspace();
    let start;

    inside.getParentSvg().addEventListener('pointerdown', (event) => {
        setTimeout(Blockly.Touch.longStop);  // who rests on a block still takes it out: it has no menu here
        if (Blockly.Gesture.inProgress()) return;  // the heel of the hand
        start = event.pointerType === 'touch' && drawer.isScrollable() ? event : undefined;
    }, true);

    inside.getParentSvg().addEventListener('pointermove', ({pointerId, clientX, clientY}) => {
        if (pointerId !== start?.pointerId) return;
        const x = Math.abs(clientX - start.clientX), y = Math.abs(clientY - start.clientY);
        if (Math.hypot(x, y) <= Blockly.config.flyoutDragRadius) return;
        if (y > 2 * x) Blockly.getFocusManager().focusNode(inside);
        start = undefined;
    }, true);
}
