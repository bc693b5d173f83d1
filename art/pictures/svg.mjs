// Small helpers for pictures that are written as code.

export const picture = (width, height, body, viewBox = `0 0 ${width} ${height}`) =>
  `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" ` +
  `width="${width}" height="${height}" viewBox="${viewBox}">${body}</svg>`;

// Puts a whole picture into a rectangle of another. The prefix keeps the ids of two pictures apart.
export function embed(svg, prefix, x, y, width, height = width) {
  const [opening] = svg.match(/<svg[^>]*>/);
  const [viewBox] = opening.match(/viewBox="[^"]*"/);
  const body = svg.slice(svg.indexOf(opening) + opening.length).replace(/( id="|url\(#|href="#)/g, `$1${prefix}-`);
  return `<svg x="${x}" y="${y}" width="${width}" height="${height}" ${viewBox}>${body}`;
}

// A stop is [offset, colour] or [offset, colour, opacity].
const stopTags = (stops) =>
  stops.map(([offset, color, opacity = 1]) => `<stop offset="${offset}" stop-color="${color}" stop-opacity="${opacity}"/>`).join('');

export const verticalGradient = (id, stops) => `<linearGradient id="${id}" x2="0" y2="1">${stopTags(stops)}</linearGradient>`;

export const radialGradient = (id, stops) => `<radialGradient id="${id}">${stopTags(stops)}</radialGradient>`;

export const circle = (x, y, radius, fill, more = '') => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`;

export const box = (x, y, width, height, fill, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`;
