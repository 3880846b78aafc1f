import { readFileSync, writeFileSync } from 'node:fs';
import { createFont, woff2 } from 'fonteditor-core';
import pathReader from 'fonteditor-core/lib/ttf/svg/path2contours';
import { FONT_FOLDER, SOURCE_FOLDER, iconNames } from './sources.mjs';

const FIRST_CODE_POINT = 0xe001;
const [EM, ASCENT] = [1024, 896];
const SCALE = EM / 512;

// The library misreads numbers without a space between them ("1.5.25") and relative moves. So it gets each contour by itself,
// with spaces and an absolute start.
function contoursOf(path) {
  let pen = { x: 0, y: 0 };
  const spaced = path.replace(/-?\d*\.?\d+/g, (number) => ` ${Number(number)}`);
  return [...spaced.matchAll(/(m)[ ,]+([-.\d]+)[ ,]+([-.\d]+)([^m]*)/gi)].map(([, move, x, y, rest]) => {
    const [from, line] = move === 'm' ? [pen, 'l'] : [{ x: 0, y: 0 }, 'L'];
    const start = { x: from.x + Number(x), y: from.y + Number(y) };
    const [contour] = pathReader.default(`M${start.x} ${start.y}${/^[ ,]*[-\d]/.test(rest) ? line : ''}${rest}`);
    pen = /z\s*$/i.test(rest) ? start : contour.at(-1);
    return contour;
  });
}

// If the library reads a whole file, it scales each icon to its outline: the icons would differ in size and position.
function glyphOf(name, index) {
  const paths = readFileSync(`${SOURCE_FOLDER}${name}.svg`, 'utf8').matchAll(/<path[^>]* d="([^"]+)"/g);
  const toFont = ({ x, y, onCurve }) => ({ x: Math.round(x * SCALE), y: Math.round(ASCENT - y * SCALE), onCurve });
  const contours = [...paths].flatMap(([, path]) => contoursOf(path)).map((points) => points.map(toFont));
  if (!contours.length) throw new Error(`${name}.svg has no path.`);
  const [xs, ys] = ['x', 'y'].map((axis) => contours.flat().map((point) => point[axis]));
  const box = { xMin: Math.min(...xs), xMax: Math.max(...xs), yMin: Math.min(...ys), yMax: Math.max(...ys) };
  return { name, unicode: [FIRST_CODE_POINT + index], contours, ...box, leftSideBearing: box.xMin, advanceWidth: EM };
}

const glyphs = iconNames().map(glyphOf);
const font = createFont();
font.get().glyf.push(...glyphs);
font.getHelper().setName({ fontFamily: 'iconfont', fullName: 'iconfont', postScriptName: 'iconfont' });

await woff2.init();
for (const type of ['eot', 'woff2', 'woff', 'ttf', 'svg']) {
  writeFileSync(`${FONT_FOLDER}iconfont.${type}`, font.write({ type, toBuffer: true }));
}

const rules = glyphs.map(
  ({ name, unicode }) => `.icon-${name}::before {\n  content: '\\${unicode[0].toString(16)}';\n}`,
);
writeFileSync(
  `${FONT_FOLDER}font.css`,
  `/* Written by "npm run iconfont". */
@font-face {
  font-family: iconfont;
  src: url('iconfont.eot');
  src:
    url('iconfont.woff2') format('woff2'),
    url('iconfont.woff') format('woff'),
    url('iconfont.ttf') format('truetype'),
    url('iconfont.svg') format('svg');
}
.icon::before {
  font-family: iconfont;
  font-style: normal;
  font-weight: 400;
  line-height: 1;
}
${rules.join('\n')}
`,
);
console.log(`Wrote ${glyphs.length} icons.`);
