import '../Shared/editor/page.css';
import {EditorPage} from '../Shared/EditorPage.js';

new EditorPage();
