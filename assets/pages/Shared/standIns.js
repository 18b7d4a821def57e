// Many phones keep the web view that they were sold with. These functions are younger than Android 8's.
window.globalThis ??= window;
window.structuredClone ??= (value) => JSON.parse(JSON.stringify(value));
Object.fromEntries ??= (entries) => Object.assign({}, ...[...entries].map(([key, value]) => ({[key]: value})));
Array.prototype.flat ??= function () {
    return [].concat(...this);
};
Array.prototype.flatMap ??= function (change) {
    return this.map(change).flat();
};
String.prototype.replaceAll ??= function (old, now) {
    return this.split(old).join(now);
};
Element.prototype.replaceChildren ??= function (...children) {
    this.textContent = '';
    this.append(...children);
};
