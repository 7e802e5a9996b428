// A lint rule: an icon is drawn only when it has been registered. A template's component registers it by itself, for no
// other page need have been open before; the icons of tables and toasts are registered by whoever draws them.
import { existsSync, globSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const isIcon = (name) => existsSync(join(root, `node_modules/ionicons/dist/svg/${name}.svg`));
const all = (text, pattern) => [...text.matchAll(pattern)];

const nameOf = (variable) => variable.replace(/(?<=[a-z\d])[A-Z]/g, '-$&').toLowerCase();
const registeredIn = (code) =>
  all(code, /addIcons\(\{([^}]*)\}/g).flatMap(([, icons]) =>
    all(icons, /\w+/g).map(([icon]) => nameOf(icon)),
  );

/** In `name="mic"`, `[name]="isOn() ? 'mic' : 'mic-off'"` and `icon="mic"`. */
function iconsOf(template) {
  const bound = all(template, /<ion-icon\b[^>]*?\[name\]="([^"]*)"/g).flatMap(([, code]) =>
    all(code, /'([^']*)'/g),
  );
  return [
    ...all(template, /<ion-icon\b[^>]*?\sname="([^"]*)"/g),
    ...all(template, /\sicon="([^"]*)"/g),
    ...bound,
  ]
    .map(([, name]) => name)
    .filter(isIcon);
}

let everywhere;
function isRegistered(name) {
  everywhere ??= new Set(
    globSync('src/app/**/*.ts', { cwd: root }).flatMap((file) =>
      registeredIn(readFileSync(join(root, file), 'utf8')),
    ),
  );
  return everywhere.has(name);
}

export const icons = {
  meta: { type: 'problem', schema: [] },
  create: (context) => ({
    Program(node) {
      const code = context.sourceCode.text;
      const [, file] = /templateUrl: '([^']*)'/.exec(code) ?? [];
      const template = file ? readFileSync(join(dirname(context.filename), file), 'utf8') : code;
      const own = registeredIn(code);
      // Or the class that it extends does.
      const mayInherit = / extends \w+ \{/.test(code);
      for (const name of new Set(iconsOf(template)))
        if (!own.includes(name) && !(mayInherit && isRegistered(name)))
          context.report({ node, message: `Its template draws "${name}": addIcons(...) it.` });
    },
    /** Dialogs draw signs of their own, "warning" among them. */
    'Property[key.name="icon"] > Literal.value'(node) {
      const name = node.value;
      if (name !== 'warning' && isIcon(name) && !isRegistered(name))
        context.report({ node, message: `Nobody has registered "${name}": addIcons(...) it.` });
    },
  }),
};
