// Costumes and props, in the coordinates of a painted face: 768 wide, the crown at y 140, the eyes at 405, the chin
// at 590, the foot of the shoulders at 882.
import { box, circle } from '../pictures/svg.mjs';

export const ink = '#1a0840';
export const gold = '#ffc93c';

const outlined = `stroke="${ink}" stroke-width="6" stroke-linejoin="round"`;
export const shape = (path, fill) => `<path d="${path}" fill="${fill}" ${outlined}/>`;
export const wash = (path, fill, opacity = 1) => `<path d="${path}" fill="${fill}" opacity="${opacity}"/>`;
export const line = (path, color, width, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" opacity="${opacity}" stroke-linecap="round" stroke-linejoin="round"/>`;
export const disc = (x, y, radius, fill) => circle(x, y, radius, fill, outlined);
export const slab = (x, y, width, height, fill, radius = 10) => box(x, y, width, height, fill, `rx="${radius}" ${outlined}`);
export const at = (x, y, body, scale = 1, turn = 0) => `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${body}</g>`;
export const star = (x, y, radius, fill = gold) =>
  at(x, y, wash('M0-10Q1.5-1.5 10 0Q1.5 1.5 0 10Q-1.5 1.5-10 0Q-1.5-1.5 0-10Z', fill), radius / 10);

const bothSides = (body) => `${body}<g transform="translate(768 0) scale(-1 1)">${body}</g>`;
const cord = (path, color, width) => line(path, ink, width + 10) + line(path, color, width);
const gleam = (path) => line(path, '#fff', 13, 0.3);

// Headwear

export const fedora = (felt, band) =>
  shape('M218 250C212 140 238 52 286 30c32-15 64 12 98 12s66-27 98-12c48 22 74 110 68 220L384 300Z', felt) +
  shape('M217 192q167 56 334 0l2 62q-169 64-338 0Z', band) +
  shape('M108 236c50-8 88 2 125 17 99 35 203 35 302 0 37-15 75-25 125-17 10 3 5 18-8 25-74 42-174 60-268 60s-194-18-268-60c-13-7-18-22-8-25Z', felt) +
  gleam('M288 58c-18 25-28 62-33 104');

export const topHat = (silk, band) =>
  shape('M246 240L222-40Q384-90 546-40L522 240Z', silk) + shape('M239 160Q384 200 529 160L522 240Q384 280 246 240Z', band) +
  shape('M140 226q40-26 106 6 138 40 276 0 66-32 106-6 6 74-244 78-250-4-244-78Z', silk) + gleam('M264-20l14 150');

export const bowler = (felt, band) =>
  shape('M214 250C200 10 568 10 554 250Z', felt) + shape('M216 196q168 44 336 0l2 56H214Z', band) +
  shape('M158 230q20-20 56 6 170 44 340 0 36-26 56-6-6 72-226 72t-226-72Z', felt) + gleam('M262 160q20-46 70-62');

export const flatCap = (cloth) =>
  shape('M190 276C130 150 290 76 410 86c130 10 220 90 168 190Z', cloth) + line('M390 92Q280 140 262 250M390 92q110 50 120 158M390 92V244', ink, 5, 0.35) +
  shape('M190 276Q384 196 578 276Q384 346 190 276Z', cloth) + wash('M196 276Q384 200 572 276Q384 340 196 276Z', ink, 0.25) + disc(392, 84, 15, cloth);

export const peakedCap = (cloth, band) =>
  shape('M214 236L160 130Q384-4 608 130L554 236Z', cloth) + shape('M206 206Q384 160 562 206V268H206Z', band) +
  shape('M206 262Q384 216 562 262Q384 370 206 262Z', '#241a4a') + cord('M222 252Q384 212 546 252', gold, 9) + disc(384, 138, 34, gold) + star(384, 138, 26, '#fff');

export const rancherHat = (hide) =>
  shape('M236 236Q240 40 316 34q68 46 136 0 76 6 80 202Z', hide) + shape('M240 180q144 44 288 0l4 56H236Z', '#5a2c14') + disc(384, 216, 20, gold) +
  shape('M70 140q70 110 314 104 244 6 314-104 30 170-314 172Q40 310 70 140Z', hide) + gleam('M296 78q-20 40-24 76');

export const pointedHat = (felt) =>
  shape('M226 240Q290 90 372-50q70-66 210 10-90-6-108 44Q490 120 542 240Z', felt) + shape('M250 184q134 40 268 0l24 56H226Z', gold) +
  shape('M76 262q110-60 160-34 148 40 296 0 50-26 160 34Q384 366 76 262Z', felt) + star(370, 100, 38) + star(430, 20, 20) + star(450, 146, 16) + disc(584, -36, 18, gold);

export const mitre = (cloth) =>
  shape('M216 280Q170 90 384-70 598 90 552 280Q384 230 216 280Z', cloth) + shape('M210 226Q384 176 558 226L552 286Q384 236 216 286Z', gold) +
  disc(384, 88, 44, gold) + star(384, 88, 36, '#fff') + line('M384-50V30M384 144v50', gold, 18);

export const beret = (cloth) =>
  line('M420 86l10-36', ink, 16) + shape('M200 270C90 200 230 70 410 80c170 6 250 120 160 168Q384 190 200 270Z', cloth) + gleam('M222 180q50-56 130-68');

export const helmet = (steel) =>
  shape('M340 90Q300-40 440-50q90 6 120 80-100-30-128 60Z', '#e6354a') + shape('M186 400C120-10 648-10 582 400l-46-16V280H232V384Z', steel) +
  slab(196, 236, 376, 52, gold, 20) + shape('M364 84h40V330l-20 26-20-26Z', gold) + gleam('M246 200q24-60 86-80');

export const beanie = (wool) =>
  shape('M204 260C190 30 578 30 564 260Z', wool) + slab(190, 214, 388, 82, wool, 34) +
  line([230, 280, 330, 384, 438, 488, 538].map((x) => `M${x} 228v54`).join(''), ink, 6, 0.35);

export const headband = (cloth) =>
  shape('M548 262l120-50-26 76 60 50-150-30Z', cloth) + shape('M206 250Q384 200 562 250v56Q384 256 206 306Z', cloth);

export const halo = () => cord('M264 50a120 30 0 1 0 240 0 120 30 0 1 0-240 0', '#fff3a8', 18);

export const headMirror = () => cord('M214 280Q384 190 554 280', '#f4f6ff', 22) + disc(452, 222, 58, '#dfe9f7') + disc(452, 222, 15, '#6f86b0') + gleam('M416 210q8-22 30-26');

export const nightcap = (cloth) =>
  shape('M204 260Q230 50 420 60q200 10 250 260-70-50-106-60Z', cloth) + slab(190, 222, 388, 66, '#fff', 33) + disc(670, 330, 42, '#fff');

export const hoodBack = (cloth) => shape('M384 30C130 110 80 520 190 690H578C688 520 638 110 384 30Z', cloth) + wash('M384 130C190 200 150 500 240 660H528C618 500 578 200 384 130Z', ink, 0.6);

export const hoodFront = (cloth) => shape('M384 30C200 90 136 330 146 480 180 330 270 250 384 226 498 250 588 330 622 480 632 330 568 90 384 30Z', cloth) + gleam('M330 90q-80 56-118 160');

// On the face

export const spectacles = (rim) =>
  [308, 460].map((x) => circle(x, 406, 62, '#fff', `fill-opacity=".18" stroke="${rim}" stroke-width="11"`)).join('') + line('M370 398q14-12 28 0M246 396l-28-12M522 396l28-12', rim, 11);

export const shades = () =>
  bothSides(shape('M226 364H372v36q-6 58-74 58-66 0-72-64Z', '#1d1740') + gleam('M268 432l40-48')) + line('M214 368H554', ink, 16);

export const monocle = () => circle(460, 406, 58, '#fff', `fill-opacity=".25" stroke="${gold}" stroke-width="11"`) + line('M512 436q56 130-10 260', gold, 6);

export const eyeMask = (cloth) =>
  `<path d="M204 372Q300 316 384 362 468 316 564 372 560 480 450 466L384 436 318 466Q208 480 204 372ZM258 406a50 38 0 1 0 100 0 50 38 0 1 0-100 0M410 406a50 38 0 1 0 100 0 50 38 0 1 0-100 0" fill="${cloth}" fill-rule="evenodd" ${outlined}/>`;

export const goggles = () => slab(200, 206, 368, 46, '#5a2c14') + [310, 458].map((x) => disc(x, 224, 66, '#d79a3a') + disc(x, 224, 46, '#8fe3ff') + gleam(`M${x - 22} 226l22-24`)).join('');

export const scar = () => line('M492 446l28 56M492 476l24-12M502 494l22-12', '#a3483c', 7);

export const plaster = (x, y, turn) => at(x, y, slab(-44, -17, 88, 34, '#ffe2b0', 14) + box(-14, -13, 28, 26, '#e9b877'), 1, turn);

export const gag = () => plaster(384, 520, 24) + plaster(384, 520, -24);

export const sweat = () => shape('M540 290q44 64 0 70-44-6 0-70Z', '#8fe3ff');

// On the body

const shoulders = 'M122 890Q126 680 320 622L384 700 448 622Q642 680 646 890Z';

export const suit = (cloth, shirt = '#fff') =>
  shape(shoulders, cloth) + shape('M322 616L384 650 446 616 428 890H340Z', shirt) +
  bothSides(shape('M326 600l58 52-44 46-32-66Z', shirt) + shape('M310 626L376 890H340L244 742l40-14-34-30Z', cloth) + wash('M310 626L376 890H340L244 742l40-14-34-30Z', '#fff', 0.14));

export const robe = (cloth, trim) => shape(shoulders, cloth) + bothSides(shape('M326 606L384 700V890H326V730L280 636Z', trim));

export const armour = (steel) =>
  shape(shoulders, steel) + shape('M300 620q84 70 168 0l14 56q-98 76-196 0Z', gold) + line('M384 730V890', ink, 6) +
  bothSides(shape('M96 810Q100 650 270 640L290 720Q190 730 176 830Z', steel) + disc(200, 700, 12, gold));

export const cape = (lining) => bothSides(shape('M330 660L130 470Q150 640 60 890H300Z', lining));

export const wings = () => bothSides(shape('M260 720Q40 640-70 330 60 400 110 470 90 380 120 330 240 500 300 660Z', '#fff') + shape('M240 780Q20 780-80 560 90 600 260 700Z', '#eef2ff'));

export const tie = (silk) => shape('M364 690h40l22 150-42 50-42-50Z', silk) + shape('M358 652h52l-8 42h-36Z', silk);

export const bowTie = (silk) => bothSides(shape('M384 668l-72-40v84Z', silk)) + disc(384, 668, 17, silk);

export const kerchief = (cloth) => shape('M300 606q84 50 168 0l22 44Q440 740 384 780 328 740 278 650Z', cloth) + line('M320 660q64 40 128 0', ink, 5, 0.35);

export const sash = (cloth) => shape('M470 630l76 40L300 890H180Z', cloth) + disc(440, 720, 38, gold) + star(440, 720, 28, '#fff');

export const medallion = () => line('M316 640L384 780 452 640', gold, 10) + disc(384, 796, 40, gold) + star(384, 796, 30, '#fff');

export const stethoscope = () => cord('M312 630q-50 130 20 170M456 630q40 70 20 130', '#4a5c86', 12) + disc(346, 808, 26, '#dfe9f7');

export const bandolier = () =>
  shape('M230 660l70-30L580 890H460Z', '#5a2c14') + [0, 1, 2, 3].map((step) => at(300 + step * 56, 690 + step * 54, slab(-14, -36, 28, 72, gold, 12), 1, 44)).join('');

export const apron = (cloth) => bothSides(line('M290 640l16 110', cloth, 26)) + shape('M280 740H488l16 150H264Z', cloth) + slab(336, 790, 96, 66, '#ffffff55');

export const rose = () => line('M520 740l-14 60', '#2fb84a', 10) + disc(524, 728, 28, '#e6354a') + line('M512 728q12-18 24 0-10 14-16 2', ink, 4);

// Props, drawn about the point where they are held

export const revolver = (steel = '#aab4d4') =>
  shape('M-34-50H30L40 76Q0 96-44 76Z', '#8a4a22') + slab(-20, -116, 250, 42, steel) + slab(200, -134, 20, 22, steel, 4) + slab(-44, -126, 136, 86, steel, 20) +
  line('M10-100H76M10-68H76', ink, 6) + line('M-44-120l-20-22M30-36q50 40 50-6', ink, 11);

// A blank has no tip.
export const bullet = (tip) => (tip ? shape('M-30-20Q-30-76 0-92 30-76 30-20Z', tip) : shape('M-30-20l14-26h32l14 26Z', '#aab4d4')) +
  slab(-34, -22, 68, 96, gold, 6) + slab(-42, 68, 84, 20, '#e08a12', 6) + gleam('M-16-6V54');

export const wire = (color) => cord('M-70 60C-70-110 0-70 0 0S70 110 70-60', color, 20) + slab(-90, 52, 40, 36, '#aab4d4') + slab(50, -88, 40, 36, '#aab4d4');

export const rifle = () =>
  shape('M-30-150H30L24 20 60 220H-44Z', '#8a4a22') + slab(-14, -560, 28, 420, '#59618a') + slab(-20, -590, 40, 60, '#3a4066') +
  slab(30, -350, 44, 180, '#3a4066', 16) + slab(24, -372, 56, 36, '#8fe3ff');

export const wand = () => slab(-13, -290, 26, 340, '#241a4a') + slab(-13, -290, 26, 64, '#fff') + star(0, -340, 52) + star(66, -290, 24) + star(-56, -380, 20);

export const staff = (stone) => slab(-14, -420, 28, 620, '#8a4a22') + circle(0, -460, 96, stone, 'opacity=".35"') + disc(0, -460, 58, stone) + star(-12, -474, 30, '#fff');

export const gavel = () => slab(-15, -200, 30, 260, '#b5703a') + slab(-92, -272, 184, 92, '#8a4a22', 22) + box(-58, -269, 18, 86, gold) + box(40, -269, 18, 86, gold);

export const lantern = () =>
  circle(0, 130, 150, '#ffe169', 'opacity=".3"') + line('M-44 60Q0-60 44 60', ink, 11) + slab(-56, 60, 112, 140, '#fff3a8', 22) +
  shape('M0 96q44 60 0 80-44-20 0-80Z', '#ff9d1e') + slab(-68, 46, 136, 28, '#8a4a22') + slab(-68, 192, 136, 28, '#8a4a22');

export const playingCard = (face, emblem = star(0, 0, 44)) => slab(-70, -100, 140, 200, face, 16) + box(-56, -86, 112, 172, 'none', `rx="8" stroke="${gold}" stroke-width="5"`) + emblem;

export const cardFan = (face) => [-30, 0, 30].map((turn) => at(0, 0, at(0, -120, playingCard(face)), 1, turn)).join('');

export const fist = (skin) => slab(-50, -42, 100, 92, skin, 36) + line('M-46-12H-4M-46 18H-4', ink, 5) + shape('M46-10Q50-64 0-52q-24 14 8 30Z', skin);

// An arm that comes up from below to (x, y) with the prop in its hand.
export const holding = (x, y, prop, turn = 0) => (person) =>
  cord(`M${x} ${y + 40}L${x + (x < 384 ? 20 : -20)} 900`, `#${person.clothesColor}`, 84) + at(x, y, prop + fist(`#${person.skinColor}`), 1, turn);
