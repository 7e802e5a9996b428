// A lint rule: what may import what. Imports run down the list of layers; areas know nothing of each other but the
// screens that they open lazily.
import { dirname, join, relative, sep } from 'node:path';

const app = join(import.meta.dirname, '../src/app');
const common = ['shared', 'core', 'ui', 'device'];
/** What each layer may import beside itself. */
const below = {
  shell: 'areas',
  shared: ['core', 'ui', 'device'],
  ui: ['core', 'device'],
  core: ['device'],
  device: [],
};

const placeOf = (path) => relative(app, path).split(sep);

function fault(from, to, isLazy) {
  const [[layer, ...rest], [other]] = [from, to];
  if (layer === other || [layer, other].includes('..') || !rest.length) return undefined;
  if (other === 'shell') return 'Nothing imports the shell.';
  const allowed = below[layer] ?? common;
  if (allowed === 'areas' || allowed.includes(other)) return undefined;
  const isArea = !common.includes(other);
  if (isArea && isLazy && !common.includes(layer)) return undefined;
  return isArea && !common.includes(layer)
    ? `What two areas use stands in shared/. A screen of ${other}/ opens by its route or a lazy import.`
    : `${layer}/ does not know ${other}/.`;
}

export const layers = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const file = context.filename;
    const from = placeOf(file);
    const check = (node, isLazy) => {
      const name = node.source?.value;
      if (typeof name !== 'string' || !name.startsWith('.')) return;
      const message = fault(from, placeOf(join(dirname(file), name)), isLazy);
      if (message) context.report({ node, message });
    };
    return {
      ImportDeclaration: (node) => check(node, false),
      ExportNamedDeclaration: (node) => check(node, false),
      ImportExpression: (node) => check(node, true),
    };
  },
};
