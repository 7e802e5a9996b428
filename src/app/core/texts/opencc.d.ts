/** The dictionaries that opencc-js exports one by one. */
declare module 'opencc-js/from/*' {
  const dictionaries: readonly import('opencc-js/core').DictGroup[];
  export default dictionaries;
}

declare module 'opencc-js/to/*' {
  const dictionaries: readonly import('opencc-js/core').DictGroup[];
  export default dictionaries;
}
