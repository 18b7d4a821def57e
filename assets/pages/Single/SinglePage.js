import {ourBlocks} from '../Shared/blocks/index.js';
import {Report, Request} from '../Shared/Bridge.js';
import {Categories} from '../Shared/editor/categories.js';
import {Editor} from '../Shared/editor/Editor.js';
import {EditorPage} from '../Shared/EditorPage.js';
import {countBlocks} from '../Shared/program/countBlocks.js';
import {Runner} from '../Shared/program/Runner.js';
import {toPython} from '../Shared/python/toPython.js';
import {offeredAt} from './offeredAt.js';

// The page for one drone runs its program as well.
export class SinglePage extends EditorPage {
    #runner = new Runner(this.bridge, ourBlocks);

    constructor() {
        super((place) => new Editor(place, Categories, {isOffered: offeredAt(location.search)}));
        const on = this.bridge.onRequest;
        on[Request.Start] = () => this.#start();
        on[Request.Stop] = () => this.#runner.stop();
        on[Request.Pause] = ({FuncReturnValue}) => this.#runner.pause(FuncReturnValue === '1');
        on[Request.SavePython] = () => this.#savePython();
        this.#runner.onShow = (block) => this.editor?.show(block);
        const {onLost} = this.bridge;
        this.bridge.onLost = () => {
            this.#runner.stop();
            onLost();
        };
    }

    #savePython() {
        const python = this.editor && toPython(this.editor.program(), ourBlocks);
        this.save(Report.ProgramAndPython, false, {BlockPythonData: python});
    }

    #start() {
        if (!this.editor) return this.bridge.report(Report.Ended);
        const program = this.editor.program();
        this.tell(countBlocks(program) ? undefined : 'Editor.NothingToRun');
        this.#runner.onEnd = (fault) => {
            if (fault) this.tell(fault.text ?? 'Editor.Fault');
            this.bridge.report(Report.Ended);
        };
        this.#runner.start(program);
    }
}
