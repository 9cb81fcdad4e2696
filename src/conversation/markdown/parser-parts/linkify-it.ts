/** The parser wants it even where it is not to look for bare addresses, which `bare-links.ts` does. */
export class LinkifyIt {}
