import '../Shared/editor/page.css';
import './team.css';
import {Report, Request} from '../Shared/Bridge.js';
import {EditorPage} from '../Shared/EditorPage.js';
import {TeamEditor} from './TeamEditor.js';

const page = new EditorPage((place) => new TeamEditor(place));
page.bridge.onRequest[Request.MakeShow] = () =>
    page.bridge.report(Report.Show, {BlockJsonData: page.editor?.project()});
