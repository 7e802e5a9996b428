import { signal } from '@angular/core';

export type ChineseScript = 'Simplified' | 'Traditional';
type Convert = (text: string) => string;

const chinese = /\p{Script=Han}/u;
const converters = signal<Partial<Record<ChineseScript, Convert>>>({});
const loading: Partial<Record<ChineseScript, Promise<Convert>>> = {};

/** What a guest reads: the language decides; in Hong Kong every language but Chinese goes with Traditional. */
export function scriptFor(language: string, country: string | null): ChineseScript {
  const traditional = ['Cantonese', 'Traditional'].includes(language);
  return traditional || (language !== 'Chinese' && country === 'hongkong') ? 'Traditional' : 'Simplified';
}

/**
 * The text in the given script. The dictionaries are big and load with the first Chinese text; until they
 * have come it stays as it is, and then the templates that show it repaint.
 */
export function inScript(text: string, script: ChineseScript): string {
  if (!chinese.test(text)) return text;
  const convert = converters()[script];
  if (convert) return convert(text);
  loadChineseScript(script).catch(() => console.warn('The Chinese dictionaries did not load.'));
  return text;
}

/** Resolves when `inScript` knows the script. */
export function loadChineseScript(script: ChineseScript): Promise<Convert> {
  return (loading[script] ??= loaders[script]().then(
    (convert) => {
      converters.update((loaded) => ({ ...loaded, [script]: convert }));
      return convert;
    },
    (error) => {
      delete loading[script];
      throw error;
    },
  ));
}

const loaders: Record<ChineseScript, () => Promise<Convert>> = {
  async Simplified() {
    const [{ ConverterFactory }, from, to] = await Promise.all([
      import('opencc-js/core'),
      import('opencc-js/from/tw'),
      import('opencc-js/to/cn'),
    ]);
    return ConverterFactory(from.default, to.default);
  },

  async Traditional() {
    const [{ ConverterFactory }, from, to, simplified] = await Promise.all([
      import('opencc-js/core'),
      import('opencc-js/from/cn'),
      import('opencc-js/to/tw'),
      loadChineseScript('Simplified'),
    ]);
    const convert = ConverterFactory(from.default, to.default);
    // A name that is Traditional already would suffer: 周杰倫 would become 周傑倫.
    return (text) => (simplified(text) === text ? convert(text) : text);
  },
};
