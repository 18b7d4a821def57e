import '../Shared/editor/page.css';
import {LevelPage} from './LevelPage.js';

new LevelPage();
