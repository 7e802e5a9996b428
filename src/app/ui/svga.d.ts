/** The build of the player that other modules can import from. */
declare module 'svga/dist/index.esm.min.js' {
  export * from 'svga';
}
