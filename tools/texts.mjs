// The translation tables. Without arguments: fails on a key that the code uses and a table lacks.
// `node tools/texts.mjs add FILE`: puts in texts given as { "<page>.<English text>": { "Chinese": ..., ... } };
// without an "English" of its own, a text reads in English as its key does.
// `node tools/texts.mjs find "Your phone number"`: the keys that say it, in any language, and the files that use them.
// `node tools/texts.mjs settle`: puts in place of other words those that we use for a thing.
// `node tools/texts.mjs first`: sets apart what the first screens say, for the app to begin with.
import { mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { extname, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import ts from 'typescript';

const root = fileURLToPath(new URL('..', import.meta.url));
const folder = join(root, 'src/assets/i18n');
const languages = ['English', 'Chinese', 'Traditional', 'Cantonese', 'Japanese', 'Thailand', 'Vietnamese'];

/** One word for each thing, and one way to speak to the guest. */
const settled = {
  Chinese: {
    您: '你',
    插队券: '快速通行券',
    演唱券: '唱歌券',
    礼物名额: 'G 位',
    邀请码: '推荐码',
    屏蔽: '拉黑',
    影片: '视频',
    // Legal texts stand as their lawyers wrote them.
    你需要同意隐私权政策: '您需要同意隐私权政策',
    无法为你提供服务: '无法为您提供服务',
  },
  Traditional: {
    您: '你',
    插隊券: '快速通行券',
    演唱券: '唱歌券',
    禮物名額: 'G 位',
    電郵: '電子郵件',
    帳戶: '帳號',
    分店: '門市',
    用戶: '使用者',
    關注: '追蹤',
    跳過: '略過',
    記錄: '紀錄',
    邀請碼: '推薦碼',
    隱私政策: '隱私權政策',
    'QR 碼': 'QR Code',
  },
  Cantonese: {
    您: '你',
    打尖券: '快速通行券',
    演唱券: '唱歌券',
    禮物位: 'G 位',
    畀: '俾',
    門市: '分店',
    店員: '職員',
    帳號: '帳戶',
    關注: '追蹤',
    檢舉: '舉報',
    二維碼: 'QR Code',
    邀請碼: '推薦碼',
  },
  Japanese: {
    招待コード: '紹介コード',
    大スクリーン: '大画面',
    歌い手: '歌手',
    シンガー: '歌手',
    グローバルチャット: '全国チャット',
  },
  Thailand: { แชต: 'แชท', 'QR โค้ด': 'คิวอาร์โค้ด', อื่นๆ: 'อื่น ๆ', เร็วๆ: 'เร็ว ๆ' },
  Vietnamese: { xoá: 'xóa', Xoá: 'Xóa', huỷ: 'hủy', Huỷ: 'Hủy', khoá: 'khóa' },
};

const read = (language) => JSON.parse(readFileSync(join(folder, `${language}.json`), 'utf8'));

const settle = (language, text) =>
  Object.entries(settled[language] ?? {}).reduce((words, [word, ours]) => words.replaceAll(word, ours), text);

/** "swal.Please wait. Again" is the text "Please wait. Again" of the page "swal". */
function split(key) {
  const dot = key.indexOf('.');
  return [key.slice(0, dot), key.slice(dot + 1)];
}

function has(table, key) {
  const [page, text] = split(key);
  return typeof table[page]?.[text] === 'string';
}

function sorted(record) {
  const entries = Object.entries(record).sort(([a], [b]) => (a < b ? -1 : a > b ? 1 : 0));
  return Object.fromEntries(entries.map(([k, v]) => [k, typeof v === 'object' ? sorted(v) : v]));
}

/** Always with the words that we use. */
function write(language, table) {
  const text = settle(language, JSON.stringify(sorted(table), null, 2));
  writeFileSync(join(folder, `${language}.json`), text + '\n');
}

function add(file) {
  const texts = JSON.parse(readFileSync(file, 'utf8'));
  for (const [key, byLanguage] of Object.entries(texts)) {
    byLanguage.English ??= split(key)[1];
    const missing = languages.filter((language) => typeof byLanguage[language] !== 'string');
    if (missing.length || !key.includes('.'))
      throw new Error(`"${key}" has no text in: ${missing.join(', ')}`);
  }
  for (const language of languages) {
    const table = read(language);
    for (const [key, byLanguage] of Object.entries(texts)) {
      const [page, text] = split(key);
      (table[page] ??= {})[text] = byLanguage[language];
    }
    write(language, table);
  }
  console.log(`${Object.keys(texts).length} texts in ${languages.length} languages.`);
}

/** Every quoted text of the app's code and templates, with its place. */
function* quotedTexts(directory) {
  for (const entry of readdirSync(directory, { withFileTypes: true })) {
    const path = join(directory, entry.name);
    if (entry.isDirectory()) yield* quotedTexts(path);
    else if (entry.name.endsWith('.spec.ts')) continue;
    else if (extname(path) === '.html') yield* quotedInTemplate(readFileSync(path, 'utf8'), path);
    else if (extname(path) === '.ts') yield* quotedInCode(path);
  }
}

/** What a binding holds between its quotes is code, and only what is quoted in there is text. */
function* quotedInTemplate(template, path) {
  const quoted = /([\])]=)?(?:'((?:[^'\\\n]|\\.)*)'|"((?:[^"\\\n]|\\.)*)")/g;
  for (const [, binding, single, double] of template.matchAll(quoted)) {
    const text = single ?? double;
    if (!binding || single) yield { text: text.replaceAll("\\'", "'"), path };
    if (double?.includes("'")) yield* quotedInTemplate(double, path);
  }
}

function* quotedInCode(path) {
  const file = ts.createSourceFile(path, readFileSync(path, 'utf8'), ts.ScriptTarget.Latest, true);
  const found = [];
  const visit = (node) => {
    if (ts.isImportDeclaration(node)) return;
    if (ts.isStringLiteral(node)) found.push({ text: node.text, path });
    else if (ts.isNoSubstitutionTemplateLiteral(node)) {
      found.push({ text: node.text, path }, ...quotedInTemplate(node.text, path));
    }
    ts.forEachChild(node, visit);
  };
  visit(file);
  yield* found;
}

const isKey = (text, pages) => /^[\w-]+\.[^\s/]/.test(text) && pages.has(split(text)[0]);

/** As the screen shows it, where something stands in the place of {{name}}. */
function says(text, wanted) {
  if (text.toLowerCase().includes(wanted.toLowerCase())) return true;
  const parts = text.split(/\{\{.*?\}\}/).map((part) => part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
  return (
    parts.length > 1 &&
    parts.some((part) => /\w/.test(part)) &&
    RegExp(`^${parts.join('.+')}$`, 'i').test(wanted)
  );
}

function find(wanted) {
  const said = languages.flatMap((language) =>
    Object.entries(read(language)).flatMap(([page, texts]) =>
      Object.entries(texts).map(([text, words]) => ({ key: `${page}.${text}`, words })),
    ),
  );
  const whole = said.filter(({ words }) => words === wanted);
  const found = new Map(
    (whole.length ? whole : said.filter(({ words }) => says(words, wanted))).map(({ key, words }) => [
      key,
      words,
    ]),
  );
  const used = [...quotedTexts(join(root, 'src/app'))];
  for (const [key, words] of found) {
    const files = new Set(used.filter(({ text }) => text === key).map(({ path }) => relative(root, path)));
    console.log([`${key}: ${words}`, ...(files.size ? files : ['put together in the code'])].join('\n  '));
  }
  if (!found.size) console.log('No text says that.');
}

/** The areas that a guest meets before the whole table has come. A page that they name goes along whole. */
const firstAreas = ['shell', 'sign-in', 'check-in', 'core', 'ui'];

function setFirstApart() {
  const pages = new Set(Object.keys(read('English')));
  const texts = firstAreas.flatMap((area) => [...quotedTexts(join(root, 'src/app', area))]);
  const first = new Set(texts.filter(({ text }) => isKey(text, pages)).map(({ text }) => split(text)[0]));
  mkdirSync(join(folder, 'first'), { recursive: true });
  for (const language of languages) {
    const table = Object.entries(read(language)).filter(([page]) => first.has(page));
    writeFileSync(join(folder, 'first', `${language}.json`), JSON.stringify(Object.fromEntries(table)));
  }
}

function check() {
  const tables = new Map(languages.map((language) => [language, read(language)]));
  const pages = new Set([...tables.values()].flatMap(Object.keys));
  const problems = new Set();

  for (const { text, path } of quotedTexts(join(root, 'src/app'))) {
    if (!isKey(text, pages)) continue;
    for (const [language, table] of tables) {
      if (!has(table, text)) problems.add(`${language} lacks "${text}" (${relative(root, path)})`);
    }
  }
  for (const [language, table] of tables) {
    for (const [other, texts] of tables) {
      for (const page of Object.keys(texts)) {
        for (const text of Object.keys(texts[page])) {
          if (!has(table, `${page}.${text}`))
            problems.add(`${language} lacks "${page}.${text}", which ${other} has`);
        }
      }
    }
    for (const [page, texts] of Object.entries(table)) {
      for (const [text, said] of Object.entries(texts)) {
        const ours = settle(language, said);
        if (ours !== said) problems.add(`${language}, "${page}.${text}": we say "${ours}"`);
      }
    }
  }
  if (problems.size) {
    console.error([...problems].join('\n'));
    process.exit(1);
  }
}

const [command, given] = process.argv.slice(2);
if (command === 'add') add(given);
else if (command === 'find') find(given);
else if (command === 'settle') languages.forEach((language) => write(language, read(language)));
else if (command === 'first') setFirstApart();
else check();
