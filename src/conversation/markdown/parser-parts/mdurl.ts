/** Links stay as written: nobody calls what the parser would change them with. */
export function parse(): never {
  throw new Error("Links stay as written");
}

export { parse as decode, parse as encode, parse as format };
