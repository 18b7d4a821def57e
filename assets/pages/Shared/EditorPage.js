import {Bridge, Report, Request} from './Bridge.js';
import {useBlocklyTexts} from './blocklyTexts.js';
import {useOwnDialogs} from './editor/dialogs.js';
import {text, useLanguage} from './texts.js';

// An editor page: what its user builds, and what the application asks of it. The address of the socket stands behind
// the '#' of the page's own.
export class EditorPage {
    bridge = new Bridge(location.hash.slice(1));
    editor;  // none when the program can't be read

    #makeEditor;

    constructor(makeEditor) {
        this.#makeEditor = makeEditor;
        const on = this.bridge.onRequest;
        on[Request.Load] = (request) => this.#load(request);
        on[Request.Save] = ({FuncReturnValue}) => this.save(Report.Program, FuncReturnValue === '1');
        this.bridge.onLost = () => {
            if (this.editor) this.editor.onCount = () => {};
            this.tell('Editor.NoPageHint');
        };
    }

    #load({Language, BlockJsonData}) {
        useLanguage(Language);
        useBlocklyTexts(Language);
        useOwnDialogs();
        try {
            const editor = this.#makeEditor(document.getElementById('editor'));
            editor.open(BlockJsonData);
            editor.onCount = (BlocksNumber) => {
                this.tell();  // what it said was about the program as it was
                this.bridge.report(Report.BlockCount, {BlocksNumber, SwitchOn: editor.isModified()});
            };
            this.editor = editor;
        } catch (fault) {
            console.info(fault);
            document.getElementById('editor').remove();
            this.tell('Editor.Unreadable');
        }
        this.bridge.report(Report.Loaded);
    }

    // A program that can't be read isn't answered with an empty one, which would take its place. Who returns is asked
    // first whether to save, so until then the program stays as changed as it was.
    save(report, isReturning = false, more = {}) {
        if (!this.editor) return this.bridge.report(report);
        this.bridge.report(report, {BlockJsonData: this.editor.text(), SwitchOn: this.editor.isModified(), ...more});
        if (!isReturning) this.editor.markAsSaved();
    }

    tell(key) {
        document.getElementById('message').textContent = key ? text(key) : '';
    }
}
