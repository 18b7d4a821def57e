import * as Blockly from 'blockly/core';
import * as en from 'blockly/msg/en';
import * as ja from 'blockly/msg/ja';
import * as ko from 'blockly/msg/ko';
import * as ru from 'blockly/msg/ru';
import * as zhCn from 'blockly/msg/zh-hans';
import * as zhTw from 'blockly/msg/zh-hant';

const languages = {en, ja, ko, ru, 'zh-cn': zhCn, 'zh-tw': zhTw};

// Of the blocks and menus that come with it.
export const useBlocklyTexts = (language) => Blockly.setLocale({...en, ...languages[language]});
