// Blocks in hand stay where they were when the system takes the finger away, and when something covers the page, which
// then lies far beside the window. The pointer would seem to be over the drawers, which delete what falls on them.
export function keepWhatIsInHand(workspace) {
    for (const type of ['pointermove', 'pointerup', 'pointercancel']) {
        addEventListener(type, ({clientX}) => {
            if (type === 'pointercancel' || clientX < -innerWidth) workspace.cancelCurrentGesture();
        }, true);
    }
}
