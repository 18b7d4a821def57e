import {useBlocklyTexts} from '../Shared/blocklyTexts.js';
import {
    levelAdditionBlocks, levelBlocks, levelControlBlocks, levelFlightBlocks, levelToolBlocks, levelVisionBlocks, offer,
} from '../Shared/blocks/level.js';
import {Bridge, Request} from '../Shared/Bridge.js';
import {Categories} from '../Shared/editor/categories.js';
import {useOwnDialogs} from '../Shared/editor/dialogs.js';
import {Editor} from '../Shared/editor/Editor.js';
import {countBlocks} from '../Shared/program/countBlocks.js';
import {Runner} from '../Shared/program/Runner.js';
import {text, useLanguage} from '../Shared/texts.js';

const Report = {
    Class: 501,
    Connected: 5011006, Loaded: 5011008, BlockCount: 5011005, Program: 5011007, Ended: 5011002,
};

// Blocks look as they do on the page for one drone.
const {Flight, Control, Tools, Vision} = Categories;
const Drawers = {
    Flight: {...Flight, blocks: levelFlightBlocks},
    Control: {...Control, blocks: levelControlBlocks},
    Tools: {...Tools, blocks: {...levelToolBlocks, ...levelAdditionBlocks}},
    Vision: {...Vision, blocks: levelVisionBlocks},
};

// The page of the levels. It stays when the player goes on with the next one.
export class LevelPage {
    #bridge = new Bridge(location.hash.slice(1), Report);
    #runner = new Runner(this.#bridge, levelBlocks);
    #editor;
    #isRunning = false;

    constructor() {
        const on = this.#bridge.onRequest;
        on[Request.Load] = (request) => this.#load(request);
        on[Request.Start] = () => this.#start();
        on[Request.Stop] = () => this.#stop();
        on[Request.Clear] = () => {
            this.#stop();
            this.#open();
        };
        this.#runner.onShow = (block) => this.#editor?.show(block);
        this.#bridge.onLost = () => {
            this.#runner.stop();
            this.#tell('Editor.NoPageHint');
        };
    }

    #load({Language, ActiveBlocksId, BlockJsonData}) {
        this.#stop();
        const names = blocksOfLevel(ActiveBlocksId);
        offer(names);
        if (this.#editor) this.#editor.offer(names);
        else this.#makeEditor(Language, names);
        this.#tell();
        try {
            this.#open(BlockJsonData);
        } catch (fault) {  // who can't have the old program back can still play
            console.info(fault);
            this.#open();
            this.#tell('Editor.FreshStart');
        }
        this.#bridge.report(Report.Loaded);
    }

    #makeEditor(language, names) {
        useLanguage(language);
        useBlocklyTexts(language);
        useOwnDialogs();
        this.#editor = new Editor(document.getElementById('editor'), Drawers, {names});
        this.#editor.onCount = () => this.#count();
    }

    #open(program) {
        this.#editor.open(program);
        this.#count();
    }

    // The application wants the program first: it hears nothing more after a stop.
    #start() {
        this.#tell();
        this.#bridge.report(Report.Program, {BlockJsonData: this.#editor.text()});
        this.#isRunning = true;
        this.#runner.onEnd = (fault) => {
            this.#isRunning = false;
            if (fault) this.#tell(fault.text ?? 'Editor.Fault');
            else this.#bridge.report(Report.Ended);
            this.#count();
        };
        this.#runner.start(this.#editor.program());
    }

    #stop() {
        this.#runner.stop();
        if (!this.#isRunning) return;
        this.#isRunning = false;
        this.#count();
    }

    // A star is for few blocks, so what runs counts as it was started, whatever is taken away meanwhile.
    #count() {
        if (this.#isRunning) return;
        this.#bridge.report(Report.BlockCount, {BlocksNumber: countBlocks(this.#editor.program())});
    }

    #tell(key) {
        document.getElementById('message').textContent = key ? text(key) : '';
    }
}

// "TakeOff,FlySteps,Land". Who names none gets all; names of later levels mean nothing here.
function blocksOfLevel(list) {
    const all = Object.keys(levelBlocks).filter((name) => name !== 'Start');
    const named = (list ?? '').split(',').map((name) => name.trim()).filter((name) => all.includes(name));
    return named.length ? named : all;
}
