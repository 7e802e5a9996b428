/*
 * Draws a shop article as a square SVG of 400. The part of the name before a colon and a space
 * selects one drawing from the table, while the whole name goes to `traits` for the colours behind
 * it. The drawings hold bare shapes with their origin in the middle; `product` lays down the
 * ground, a pale disc and a shadow, then moves the drawing to the centre on top of them.
 */
import { fill, grounds, svg, traits } from './svg.ts';

/** What the shop sells, each drawn around the middle of a square of 400. */
const motifs: Record<string, string> = {
  soda: `<path d="M-62-92H62L44 104a16 16 0 0 1-16 14h-56a16 16 0 0 1-16-14z" fill="#fff" opacity=".3"/>
    <path d="M-56-30H56L44 98a14 14 0 0 1-14 12h-60a14 14 0 0 1-14-12z" fill="#FFE27A"/>
    <circle cx="-18" cy="10" r="17" fill="#fff" opacity=".6"/><circle cx="22" cy="46" r="13" fill="#fff" opacity=".45"/>
    <circle cx="62" cy="-84" r="34" fill="#FFC94D"/><circle cx="62" cy="-84" r="25" fill="#FFF2B8"/>
    <path d="m6-40 34-106" stroke="#FF6A8E" stroke-width="11" stroke-linecap="round"/>`,
  beer: `<path d="M58-32h26a30 30 0 0 1 30 30v36a30 30 0 0 1-30 30H58" fill="none" stroke="#FFE9F0" stroke-width="15"/>
    <rect x="-66" y="-64" width="126" height="176" rx="18" fill="#FFB648"/><path d="M-36-20v96M-3-20v96M30-20v96" stroke="#fff" stroke-width="12" stroke-linecap="round" opacity=".35"/>
    <path d="M-78-58a30 30 0 0 1 26-46 40 40 0 0 1 70-8 34 34 0 0 1 50 54q-4 18-26 10-16 18-36 4-16 22-40 2-24 14-44-16z" fill="#fff"/>`,
  mug: `<path d="M54-40h28a36 36 0 0 1 0 92H50" fill="none" stroke="#F7F4FF" stroke-width="17"/>
    <path d="M-80-72H60V60a42 42 0 0 1-42 42h-56a42 42 0 0 1-42-42z" fill="#F7F4FF"/>
    <rect x="-27" y="-42" width="34" height="58" rx="17" fill="#E92B63"/><path d="M-42-4a32 32 0 0 0 64 0M-10 28v26M-30 56h40" fill="none" stroke="#2C2442" stroke-width="8" stroke-linecap="round"/>`,
  shirt: `<path d="m-44-108 44 26 44-26 82 42-30 66-34-14V112H-62V-14l-34 14-30-66z" fill="#15111F"/>
    <path d="m0-34 13 28 31 4-23 21 6 31L0 35l-27 15 6-31-23-21 31-4z" fill="#FFC94D"/><path d="M-44-108c8 40 80 40 88 0" fill="none" stroke="#fff" stroke-width="7" opacity=".5"/>`,
  lamp: `<path d="M0 112V10" stroke="#15111F" stroke-width="13"/><rect x="-58" y="100" width="116" height="19" rx="9" fill="#15111F"/>
    <path d="M-96 24-46-96h92L96 24z" fill="#FFE27A"/><path d="M-64 24-30-96h26L-14 24z" fill="#fff" opacity=".55"/>`,
  supper: `<path d="M-110-8h220a110 110 0 0 1-72 104h-76A110 110 0 0 1-110-8z" fill="#F7F4FF"/><path d="M-92 10H92" stroke="#FF6A8E" stroke-width="9" stroke-linecap="round" stroke-dasharray="1 24"/>
    <path d="M-92-10q10-44 46-28 8-34 44-18 34-22 46 14 40-10 48 32z" fill="#FFB648"/><circle cx="-20" cy="-30" r="17" fill="#2FC79C"/><circle cx="34" cy="-24" r="13" fill="#F4555D"/>
    <path d="m30-66 64-74M52-58l66-70" stroke="#4A2C2A" stroke-width="9" stroke-linecap="round"/>`,
  token: `<circle r="104" fill="#F5A93B"/><circle r="86" fill="#FFC94D"/><path d="M0-58v30M-42-6c0-30 84-30 84 0 0 22-12 34-18 52M-42-6c0 22 12 34 18 52" fill="none" stroke="#7A4630" stroke-width="13" stroke-linecap="round"/>`,
  ticket: `<path d="M-120-62h240v36a26 26 0 0 0 0 52v36h-240V26a26 26 0 0 0 0-52z" fill="#F7F4FF"/>
    <path d="M46-62V62" stroke="#B5ABCB" stroke-width="5" stroke-dasharray="10 9"/><path d="m-40-34 11 22 25 4-18 17 4 25-22-12-22 12 4-25-18-17 25-4z" fill="#E92B63"/>`,
  card: `<rect x="-124" y="-78" width="248" height="156" rx="18" fill="#F7F4FF"/><rect x="-104" y="-52" width="76" height="96" rx="10" fill="#B996FF"/>
    <circle cx="-66" cy="-18" r="17" fill="#F7F4FF"/><path d="M-98 44a32 32 0 0 1 64 0z" fill="#F7F4FF"/>
    <path d="M-6-40h104M-6-10h80M-6 20h92" stroke="#8F84A8" stroke-width="11" stroke-linecap="round"/>`,
  back: `<rect x="-124" y="-78" width="248" height="156" rx="18" fill="#F7F4FF"/><path d="M-124-46h248v34h-248z" fill="#2C2442"/>
    <path d="M-98 20h120M-98 48h72" stroke="#8F84A8" stroke-width="11" stroke-linecap="round"/><rect x="58" y="12" width="42" height="42" rx="8" fill="#FFC94D"/>`,
  selfie: `<path d="M-100 116c0-58 40-74 86-74s86 16 86 74z" fill="#2C2442"/><circle cx="-14" cy="-34" r="56" fill="#EBBE98"/>
    <path d="M-72-30c-8-60 28-78 58-78s66 18 58 78c-10-22-14-32-16-40-34 10-60 6-78-4-4 18-12 30-22 44z" fill="#2E1F2B"/>
    <rect x="26" y="34" width="98" height="62" rx="9" fill="#F7F4FF"/><circle cx="50" cy="60" r="12" fill="#B996FF"/><path d="M74 54h36M74 72h26" stroke="#8F84A8" stroke-width="7" stroke-linecap="round"/>`,
  passport: `<rect x="-82" y="-112" width="164" height="224" rx="18" fill="#7A2240"/><circle cy="-18" r="42" fill="none" stroke="#FFC94D" stroke-width="8"/>
    <path d="M-42-18h84M0-60c-26 26-26 58 0 84 26-26 26-58 0-84M-38 62h76" fill="none" stroke="#FFC94D" stroke-width="8" stroke-linecap="round"/>`,
  headphones: `<path d="M-88 34v-24a88 88 0 0 1 176 0v24" fill="none" stroke="#15111F" stroke-width="19"/>
    <rect x="-114" y="18" width="52" height="88" rx="24" fill="#F7F4FF"/><rect x="62" y="18" width="52" height="88" rx="24" fill="#F7F4FF"/>
    <path d="M-76 38v48M76 38v48" stroke="#E92B63" stroke-width="11" stroke-linecap="round"/>`,
};

/** The motif, and after a colon what gives the ground its colours. */
export function product(name: string): string {
  // 'mug: blue' gives mug. A name without a colon and a space is taken whole, so plain 'mug' works
  // too, whereas 'mug:blue' stays in one piece, matches nothing in the table and ends up as the
  // ticket below.
  const [motif] = name.split(': ');
  // Uses the full name and not just the motif, so that two articles with the same drawing can have
  // different grounds: 'mug: blue' and 'mug: red' are separate inputs for `traits`.
  const [ground] = traits(name, grounds);
  // The table is a plain object, which inherits keys such as 'constructor'. Asking for its own
  // keys keeps those from being pasted into the picture as if they were markup. They get the
  // ticket, and so do an empty name and an article without a drawing, so the ticket entry has to
  // stay.
  const drawing = Object.hasOwn(motifs, motif) ? motifs[motif] : motifs['ticket'];
  // The order is the stacking: ground, disc, shadow, article. Moving the origin to 200 200 turns
  // the card's left edge at -124 into 76 and the lamp's foot at 119 into 319, just above the
  // middle of the shadow at 326. A new motif that should stand on the shadow therefore has to
  // reach down to about 110 or 120.
  return svg(
    400,
    400,
    `${fill(ground)}<circle cx="200" cy="200" r="150" fill="#fff" opacity=".14"/><ellipse cx="200" cy="326" rx="96" ry="13" opacity=".2"/>
    <g transform="translate(200 200)">${drawing}</g>`,
  );
}
