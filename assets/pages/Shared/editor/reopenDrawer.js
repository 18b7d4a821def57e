import * as Blockly from 'blockly/core';

// A drawer gives way to the program while a block is dragged out of it. Then it comes back as it was, for the next
// block, unless it would cover the one that was just put down.
export function reopenDrawer(workspace) {
    const toolbox = workspace.getToolbox();
    const drawer = toolbox.getFlyout();
    const inside = drawer.getWorkspace();
    let opened, scrolled;

    workspace.getInjectionDiv().addEventListener('pointerdown', ({target}) => {
        opened = inside.getParentSvg().contains(target) ? toolbox.getSelectedItem() : null;
        scrolled = inside.getMetrics().viewTop - inside.getMetrics().scrollTop;
    }, true);

    workspace.addChangeListener(({type, isStart, blockId}) => {
        if (type !== Blockly.Events.BLOCK_DRAG || isStart || !opened) return;
        const edge = toolbox.getWidth() + drawer.getWidth();
        const block = workspace.getBlockById(blockId);
        if (block && block.getSvgRoot().getBoundingClientRect().left < edge) return;
        toolbox.setSelectedItem(opened);
        inside.scrollbar.setY(scrolled);
    });
}
