// Browsers know what is punctuation and what a symbol.
export const P = /\p{P}/u;
export const S = /\p{S}/u;
