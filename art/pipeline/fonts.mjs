import { execFile } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { promisify } from 'node:util';
import { artFolder, readSource } from './cache.mjs';

const systemFonts = '/usr/share/fonts/truetype/noto';

// For player names and chat in other scripts. The text engine tries them in the order of their names.
const fallbackFonts = [
  'NotoColorEmoji', 'NotoSans-Bold', 'NotoSansArabic-Bold', 'NotoSansArmenian-Bold', 'NotoSansDevanagari-Bold',
  'NotoSansGeorgian-Bold', 'NotoSansHebrew-Bold', 'NotoSansMath-Regular', 'NotoSansSymbols-Bold',
  'NotoSansSymbols2-Regular', 'NotoSansThai-Bold',
];

function copyJob(path, source) {
  if (!fs.existsSync(source)) throw new Error(`${source} is missing; install the packages of tools/packages.txt`);
  return { path, recipe: `${source} ${fs.statSync(source).size}`, make: (file) => fs.copyFileSync(source, file) };
}

// The title font is published only as one file for each script.
function titleFontJob(packages) {
  const script = 'pipeline/merge_fonts.py';
  const subsets = ['arabic', 'latin'].map((name) => packages.file(`@fontsource/lalezar/files/lalezar-${name}-400-normal.woff2`));
  return {
    path: 'fonts/Lalezar.ttf',
    recipe: packages.version + readSource(script),
    // Debian's own Python, since another one on the PATH does not see python3-fonttools.
    make: (file) => promisify(execFile)('/usr/bin/python3', [path.join(artFolder, script), file, ...subsets]),
  };
}

export function fontJobs(packages) {
  return [
    ...['Medium', 'Bold', 'Black'].map((weight) =>
      copyJob(`fonts/Vazirmatn-${weight}.ttf`, packages.file(`vazirmatn/fonts/ttf/Vazirmatn-${weight}.ttf`))),
    titleFontJob(packages),
    ...fallbackFonts.map((name) => copyJob(`fonts/fallback/${name}.ttf`, `${systemFonts}/${name}.ttf`)),
  ];
}
