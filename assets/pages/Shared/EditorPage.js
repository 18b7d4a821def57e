import {Bridge, Report, Request} from './Bridge.js';
import {useBlocklyTexts} from './blocklyTexts.js';
import {ourBlocks} from './blocks/index.js';
import {Categories} from './editor/categories.js';
import {useOwnDialogs} from './editor/dialogs.js';
import {Editor} from './editor/Editor.js';
import {Runner} from './program/Runner.js';
import {text, useLanguage} from './texts.js';

// An editor page: what its user builds, and what the application asks of it. The address of the socket stands behind
// the '#' of the page's own.
export class EditorPage {
    #bridge = new Bridge(location.hash.slice(1));
    #runner = new Runner(this.#bridge, ourBlocks);
    #editor;  // none when the program can't be read

    constructor() {
        const on = this.#bridge.onRequest;
        on[Request.Load] = (request) => this.#load(request);
        on[Request.Start] = () => this.#start();
        on[Request.Stop] = () => this.#runner.stop();
        on[Request.Save] = ({FuncReturnValue}) => this.#save(Report.Program, FuncReturnValue === '1');
        on[Request.SavePython] = () => this.#save(Report.ProgramAndPython);
        this.#bridge.onLost = () => {
            this.#runner.stop();
            this.#tell('Editor.NoPageHint');
        };
    }

    #load({Language, BlockJsonData}) {
        useLanguage(Language);
        useBlocklyTexts(Language);
        useOwnDialogs();
        try {
            const editor = new Editor(document.getElementById('editor'), Categories);
            editor.open(BlockJsonData);
            editor.onCount = (BlocksNumber) =>
                this.#bridge.report(Report.BlockCount, {BlocksNumber, SwitchOn: editor.isModified()});
            this.#runner.onShow = (block) => editor.show(block);
            this.#editor = editor;
        } catch (fault) {
            console.info(fault);
            document.getElementById('editor').remove();
            this.#tell('Editor.Unreadable');
        }
        this.#bridge.report(Report.Loaded);
    }

    #start() {
        this.#tell();
        this.#runner.onEnd = (fault) => {
            if (fault) this.#tell(fault.text ?? 'Editor.Fault');
            this.#bridge.report(Report.Ended);
        };
        this.#runner.start(this.#editor?.program() ?? {});
    }

    // A program that can't be read isn't answered with an empty one, which would take its place. Who returns is asked
    // first whether to save, so until then the program stays as changed as it was.
    #save(report, isReturning = false) {
        if (!this.#editor) return this.#bridge.report(report);
        this.#bridge.report(report, {BlockJsonData: this.#editor.text(), SwitchOn: this.#editor.isModified()});
        if (!isReturning) this.#editor.markAsSaved();
    }

    #tell(key) {
        document.getElementById('message').textContent = key ? text(key) : '';
    }
}
