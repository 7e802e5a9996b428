// A lint rule that mends itself: the screen framework is imported part by part. Its front door would bring
// every component that any screen uses to the first one.
import { readFileSync } from 'node:fs';

const framework = '@ionic/angular';
const manifest = new URL(`../node_modules/${framework}/package.json`, import.meta.url);
const parts = Object.keys(JSON.parse(readFileSync(manifest, 'utf8')).exports);

function importOf({ imported: { name }, local }) {
  const part = name.startsWith('provide')
    ? 'provide'
    : name.replace(/(?<=[a-z])[A-Z]/g, (letter) => `-${letter}`).toLowerCase();
  if (!parts.includes(`./${part}`)) return `import type { ${name} } from '${framework}';`;
  const names = name === local.name ? name : `${name} as ${local.name}`;
  return `import { ${names} } from '${framework}/${part}';`;
}

export const ionicParts = {
  meta: { type: 'problem', fixable: 'code', schema: [] },
  create: (context) => ({
    ImportDeclaration(node) {
      if (node.source.value !== framework || node.importKind === 'type') return;
      context.report({
        node,
        message: `Import each part from its own path, as '${framework}/ion-content'; "eslint --fix" does it.`,
        fix: (fixer) => fixer.replaceText(node, node.specifiers.map(importOf).join('\n')),
      });
    },
  }),
};
