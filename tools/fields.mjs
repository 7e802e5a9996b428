// Lint rules for the fields of what comes from outside, where a number can come as a text, and a switch as 1 or true.
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { asTheyCome, numberFields } from '../src/app/core/records/number-fields.ts';

const app = join(import.meta.dirname, '../src/app');
const all = (text, pattern) => [...text.matchAll(pattern)];
/** Without comments and texts, which can name types, too. */
const code = globSync('**/*.ts', { cwd: app, exclude: (file) => file.endsWith('.spec.ts') })
  .map((file) => readFileSync(join(app, file), 'utf8'))
  .join('\n')
  .replace(/\/\*[^]*?\*\/|'[^'\n]*'/g, '');

/** Who is told something from outside has its type in brackets: `Backend`, sockets, database, and `soundRecords`. */
const told =
  /^(ask|at|childEvents|children|get|getChildren|load|newsOf|of(Country|Outlet)|post|read|readReply|refresh|refreshReply|respond|send|socket(All)?Chat|soundRecords|value)$/;
const typesIn = (text) => all(text, /\b[A-Z]\w+/g).flat();
const typeParts = new Map(
  all(code, /^(?:export )?(?:interface|type) (\w+)(.*(?:\n(?:[ }].*)?)*)/gm).map(([, name, body]) => [
    name,
    typesIn(body),
  ]),
);
/** With the types that these are made of. */
const fromOutside = new Set();
function take(type) {
  if (!typeParts.has(type) || fromOutside.has(type)) return;
  fromOutside.add(type);
  typeParts.get(type).forEach(take);
}
for (const [, name, types] of all(code, /(\w+)<([^()]*?)>\(/g))
  if (told.test(name)) typesIn(types).forEach(take);

function comesFromOutside(field, file) {
  for (let { parent } = field; parent; parent = parent.parent) {
    if (parent.type === 'CallExpression')
      return told.test(parent.callee.property?.name ?? parent.callee.name);
    if (/^TS(Interface|TypeAlias)Declaration$/.test(parent.type))
      return file.includes('core/records') || fromOutside.has(parent.id.name);
  }
  return false;
}

/** `number`, and `0 | 1`, also in a list or where there may be none; not what may be a text as well. */
function isNumber(type) {
  if (type?.type === 'TSArrayType') return isNumber(type.elementType);
  if (type?.type !== 'TSUnionType')
    return type?.type === 'TSNumberKeyword' || typeof type?.literal?.value === 'number';
  const isText = (one) => one.type === 'TSStringKeyword' || typeof one.literal?.value === 'string';
  return type.types.some(isNumber) && !type.types.some(isText);
}

export const numbers = {
  meta: { type: 'problem', schema: [] },
  create: (context) => ({
    TSPropertySignature(node) {
      const name = node.key.name ?? node.key.value;
      if (numberFields.has(name) || asTheyCome.has(name)) return;
      if (!isNumber(node.typeAnnotation?.typeAnnotation) || !comesFromOutside(node, context.filename)) return;
      const message = `"${name}" may come as a text: put it into one of the lists in core/records/number-fields.ts.`;
      context.report({ node, message });
    },
  }),
};

/** Names that are switches wherever they stand. */
const declared = (type) => all(code, new RegExp(`(\\w+)\\??: ${type}\\b`, 'g')).map(([, name]) => name);
const others = new Set([...declared('(?:number|string)'), ...asTheyCome]);
export const switchFields = new Set(declared('Switch').filter((name) => !others.has(name)));

/** In code and in templates; a signal is called. */
function switchIn({ left, right }) {
  const [one, value] = 'value' in right ? [left, right.value] : [right, left.value];
  const named = one.callee ?? (one.args ? one.receiver : one);
  const name = named.property?.name ?? named.name;
  return [0, 1, true, false].includes(value) && switchFields.has(name) ? name : undefined;
}

export const switches = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const check = (node) => {
      const name = /^[!=]==$/.test(node.operator ?? node.operation) && switchIn(node);
      if (!name) return;
      const at = ({ start, end }) => [start, end].map((place) => context.sourceCode.getLocFromIndex(place));
      const [start, end] = at(node.sourceSpan ?? { start: node.range[0], end: node.range[1] });
      const message = `"${name}" comes as 1 or as true: ask isOn or isOff.`;
      context.report({ loc: { start, end }, message });
    };
    return { BinaryExpression: check, Binary: check };
  },
};
