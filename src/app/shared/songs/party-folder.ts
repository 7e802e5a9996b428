/** Where the library keeps the songs of the party mode. */
export const partyFolder = 'DJ REMIX SONG';
