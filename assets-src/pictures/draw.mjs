const channels = (hex) =>
  [1, 3, 5].map((start) => Number.parseInt(hex.slice(start, start + 2), 16));

export const mix = (from, to, share) => {
  const target = channels(to);
  const mixed = channels(from).map((value, i) => Math.round(value + (target[i] - value) * share));
  return `#${mixed.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
};
export const lighter = (hex, share = 0.2) => mix(hex, '#ffffff', share);
export const darker = (hex, share = 0.15) => mix(hex, '#2b2350', share);

// The ID of a gradient contains its colours and its angle. `svg` creates the definitions from these
// IDs, so that drawings can be joined as plain strings.
export const gradient = (from, to, angle = 90) =>
  `url(#g${from.slice(1)}-${to.slice(1)}-${Math.round(angle)})`;
export const soft = (hex, share = 0.16) => gradient(lighter(hex, share), darker(hex, share * 0.25));

const definition = ([id, from, to, angle]) => {
  const radians = (Number(angle) * Math.PI) / 180;
  const [x, y] = [Math.cos(radians) / 2, Math.sin(radians) / 2];
  return (
    `<linearGradient id="${id}" x1="${0.5 - x}" y1="${0.5 - y}" x2="${0.5 + x}" y2="${0.5 + y}">` +
    `<stop stop-color="#${from}"/><stop offset="1" stop-color="#${to}"/></linearGradient>`
  );
};

export const gradientsOf = (body) =>
  new Map(
    [...body.matchAll(/#(g([0-9a-f]{6})-([0-9a-f]{6})-(-?\d+))/g)].map((match) => [
      match[1],
      definition(match.slice(1)),
    ]),
  );

export const svg = (width, height, body) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
  `viewBox="0 0 ${width} ${height}"><defs>${[...gradientsOf(body).values()].join('')}</defs>${body}</svg>`;

const attributes = (record) =>
  Object.entries(record)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => ` ${name}="${value}"`)
    .join('');

export const path = (d, fill, more = {}) => `<path d="${d}" fill="${fill}"${attributes(more)}/>`;
export const line = (d, stroke, width, more = {}) =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" ` +
  `stroke-linejoin="round"${attributes(more)}/>`;
export const circle = (x, y, r, fill, more = {}) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"${attributes(more)}/>`;
export const oval = (x, y, rx, ry, fill, more = {}) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"${attributes(more)}/>`;
export const box = (x, y, width, height, r, fill, more = {}) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${r}" fill="${fill}"${attributes(more)}/>`;
export const at = (x, y, scale, body, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${Array.isArray(scale) ? scale.join(' ') : scale})">${body}</g>`;
export const faded = (opacity, body) => `<g opacity="${opacity}">${body}</g>`;
export const clipped = (id, shape, body) =>
  `<clipPath id="${id}">${shape}</clipPath><g clip-path="url(#${id})">${body}</g>`;
export const words = (text, x, y, size, fill, more = {}) =>
  `<text x="${x}" y="${y}" font-family="Nunito" font-weight="800" font-size="${size}" fill="${fill}"${attributes(more)}>${text}</text>`;
