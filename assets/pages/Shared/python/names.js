// What means something else in a program.
const Reserved = [
    'False', 'None', 'True', 'and', 'as', 'assert', 'async', 'await', 'break', 'class', 'continue', 'def', 'del', 'elif',
    'else', 'except', 'finally', 'for', 'from', 'global', 'if', 'import', 'in', 'is', 'lambda', 'nonlocal', 'not', 'or',
    'pass', 'raise', 'return', 'try', 'while', 'with', 'yield',
    'Exception', 'divide', 'event_manager', 'math', 'max', 'min', 'random', 'random_number', 'range', 'remainder',
    'round', 'run', 'tavi', 'userapi', '_',
];

// Names that Python takes, as close as possible to those of the user, and each one only once.
export class Names {
    #taken = new Set(Reserved);
    #names = new Map();

    of(key, wanted) {
        if (!this.#names.has(key)) this.#names.set(key, this.#find(wanted));
        return this.#names.get(key);
    }

    #find(wanted) {
        const letters = wanted.normalize('NFKC').replace(/[^\p{XID_Continue}]/gu, '_');
        const name = /^[\p{XID_Start}_]/u.test(letters) ? letters : `_${letters}`;
        let free = name;
        for (let i = 2; this.#taken.has(free); ++i) free = `${name}_${i}`;
        this.#taken.add(free);
        return free;
    }
}
