import '../Shared/editor/page.css';
import {SinglePage} from './SinglePage.js';

new SinglePage();
