import {Colours} from '../blocks/colours.js';
import {text} from '../texts.js';

// A dot of this colour, for lists.
export function colourPicture(name) {
    const fill = `rgb(${Colours[name]})`;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">` +
        `<circle cx="16" cy="16" r="14" fill="${fill}" stroke="#fff" stroke-width="3"/></svg>`;
    return {src: `data:image/svg+xml,${encodeURIComponent(svg)}`, width: 32, height: 32, alt: text(`Choice.${name}`)};
}
