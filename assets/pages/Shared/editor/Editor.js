import * as Blockly from 'blockly/core';
import 'blockly/blocks';
import {addButtons} from './buttons.js';
import {defineBlocks, simplifyFunctions} from './defineBlocks.js';
import {defineNumber} from './NumberField.js';
import {keepWhatIsInHand} from './keepWhatIsInHand.js';
import {reopenDrawer} from './reopenDrawer.js';
import {scrollDrawer} from './scrollDrawer.js';
import {theme} from './theme.js';
import {shelf, styleDrawers, toolbox, variableDrawer} from './toolbox.js';

// How much smaller or larger than the design the page is. On a tablet it is high, but narrow: a level needs some width
// beside its shelf, and a new program more beside an open drawer.
const pageScale = (hasShelf) => Math.min(innerHeight / 1010, innerWidth / (hasShelf ? 808 : 1300));

const zoomRange = (scale) => ({startScale: scale, minScale: scale / 4, maxScale: 2 * scale});

// Between the shelf and a program: a block that leaves the shelf would push away what is nearer.
const Margin = 60;

// Fingers are less exact than a mouse.
Object.assign(Blockly.config, {snapRadius: 56, connectingSnapRadius: 72, dragRadius: 10});
Object.assign(Blockly.FlyoutButton, {TEXT_MARGIN_X: 16, TEXT_MARGIN_Y: 12});
Blockly.Scrollbar.scrollbarThickness = 12;  // those for fingers are broad, but a finger moves the page itself

Blockly.ContextMenuRegistry.registry.unregister('blockInline');  // blocks have one shape

// A finger that chooses from a list would press what lies behind as well: its click comes when the list has gone.
addEventListener('touchstart', ({target}) => {
    if (!target.closest('.blocklyMenu')) return;
    target.addEventListener('touchend', (end) => end.cancelable && end.preventDefault(), {once: true});
});

// The place where blocks are put together.
export class Editor {
    onCount = () => {};  // how many blocks there are; the start doesn't count

    #drawers;
    #hasShelf;
    #workspace;
    #saved = '';
    #shown;  // the id of the marked block
    #counting;

    // In the language that the texts have by now. With the names of a few blocks it has these on a shelf instead of all
    // that are offered in drawers.
    constructor(place, drawers, {names, isOffered = () => true} = {}) {
        this.#drawers = drawers;
        this.#hasShelf = Boolean(names);
        defineBlocks(drawers);
        defineNumber();
        simplifyFunctions();
        styleDrawers(drawers);
        delete window.AudioContext;  // Blockly makes one even without sounds, and the browser complains
        this.#followPage();  // before Blockly does, which would move the program first
        this.#workspace = Blockly.inject(place, {
            theme,
            renderer: 'zelos',
            toolbox: names ? shelf(drawers, names) : toolbox(drawers, isOffered),
            media: '../media/',
            sounds: false,
            comments: false,
            collapse: false,
            disable: false,
            trashcan: false,
            grid: {spacing: 40, length: 3, colour: '#d5deeb'},
            move: {scrollbars: true, drag: true, wheel: true},
            zoom: {pinch: true, wheel: false, ...zoomRange(pageScale(this.#hasShelf))},
        });
        const {zoomOptions} = this.#workspace.options;
        this.#workspace.getFlyout().getFlyoutScale = () => zoomOptions.startScale;  // or it grows with the program
        if (!names) reopenDrawer(this.#workspace);
        scrollDrawer(this.#workspace.getFlyout());
        this.#workspace.registerToolboxCategoryCallback('VARIABLE', variableDrawer);
        addButtons(this.#workspace);
        keepWhatIsInHand(this.#workspace);
        this.#workspace.addChangeListener(Blockly.Events.disableOrphans);
        this.#workspace.addChangeListener((event) => {
            if (!event.isUiEvent) this.#countSoon();
        });
    }

    // A program without a start gets one. Throws when it is none that this editor knows.
    open(json) {
        if (json) Blockly.serialization.workspaces.load(JSON.parse(json), this.#workspace);
        else {
            this.#workspace.clear();
            this.#workspace.getToolbox()?.selectItemByPosition(0);  // here it goes on
        }
        if (!this.#workspace.getBlocksByType('Start').length) this.#addStart();
        const [start] = this.#workspace.getBlocksByType('Start');
        start.setDeletable(false);
        if (this.#hasShelf) this.#placeBesideShelf(start);
        else if (json) this.#workspace.scrollBoundsIntoView(start.getBoundingRectangle());  // it may be wide
        this.#workspace.clearUndo();
        this.markAsSaved();
    }

    // Other blocks on the shelf.
    offer(names) {
        this.#workspace.updateToolbox(shelf(this.#drawers, names));
    }

    program() {
        return Blockly.serialization.workspaces.save(this.#workspace);
    }

    // The application takes a backslash before an apostrophe for an escape of its own.
    text() {
        return JSON.stringify(this.program()).replaceAll("'", '\\u0027');
    }

    isModified() {
        return this.text() !== this.#saved;
    }

    markAsSaved() {
        this.#saved = this.text();
    }

    // Marks the block at work, and follows it through a long program as long as the user does.
    show(id) {
        const placeOf = (id) => id && this.#workspace.getBlockById(id)?.getBoundingRectangleWithoutChildren();
        const before = placeOf(this.#shown), now = placeOf(id);
        if (now && (!before || this.#isInView(before))) this.#workspace.scrollBoundsIntoView(now);
        this.#workspace.highlightBlock(id ?? null);
        this.#shown = id;
    }

    #isInView({top, bottom}) {
        const view = this.#workspace.getMetricsManager().getViewMetrics(true);
        return top >= view.top && bottom <= view.top + view.height;
    }

    // The shelf is as wide as its widest block, so the program moves to it. The view stays at the origin: Blockly makes
    // new blocks there, and would show them.
    #placeBesideShelf(start) {
        const {x, y} = start.getRelativeToSurfaceXY();
        for (const block of this.#workspace.getTopBlocks()) block.moveBy(Margin - x, Margin / 2 - y);
        this.#workspace.scroll(0, 0);
    }

    // Beside an open drawer, so that the first blocks have a place to go to.
    #addStart() {
        const Gap = 30;
        const width = Math.max(this.#workspace.getMetrics().viewWidth / 2, this.#workspace.getFlyout().getWidth());
        const x = width / this.#workspace.scale + Gap;
        Blockly.serialization.blocks.append({type: 'Start', x, y: 60}, this.#workspace);
    }

    // Once for all that one movement changes.
    #countSoon() {
        clearTimeout(this.#counting);
        this.#counting = setTimeout(() => {
            const blocks = this.#workspace.getAllBlocks(false).filter((block) => !block.isShadow());
            this.onCount(blocks.length - 1);
        });
    }

    // The program keeps its place beside the drawers. A video that opens takes only width: it makes nothing smaller, and
    // what it would hide of the program moves aside for as long as it is there.
    #followPage() {
        let height = innerHeight, aside = 0;
        addEventListener('resize', () => {
            const workspace = this.#workspace;
            const {scrollX, scrollY, scale, options: {zoomOptions}} = workspace;
            const least = innerHeight === height ? zoomOptions.startScale : 0;
            height = innerHeight;
            const startScale = Math.max(least, pageScale(this.#hasShelf));
            const growth = startScale / zoomOptions.startScale;
            Object.assign(zoomOptions, zoomRange(startScale));
            Blockly.svgResize(workspace);
            workspace.setScale(scale * growth);
            const x = (scrollX + aside) * growth;
            aside = this.#hasShelf ? 0 : this.#hiddenWidth(x);  // beside a shelf it needs its margin
            workspace.scroll(x - aside, scrollY * growth);  // setScale shifts it by the toolbox
        });
    }

    // How much of the program's width lies beyond the page when it is scrolled to x, as far as there is room for it.
    #hiddenWidth(x) {
        const [start] = this.#workspace.getBlocksByType('Start');
        if (!start) return 0;  // the program can't be read
        const {left, right} = start.getBoundingRectangle();
        const {scale} = this.#workspace;
        return Math.max(0, Math.min(x + right * scale - this.#workspace.getMetrics().viewWidth, x + left * scale));
    }
}
