import table from '../../texts/dictionary.tsv';

const Columns = {en: 1, 'zh-cn': 2, 'zh-tw': 3, ru: 4, ja: 5, ko: 6};

let texts = new Map();

export function useLanguage(language) {
    const column = Columns[language] ?? Columns.en;
    const rows = table.split('\n').map((row) => row.split('\t'));
    texts = new Map(rows.map((row) => [row[0], row[column]]));
}

export const text = (key) => texts.get(key) ?? key;
