/**
 * Stands in for the package of the same name in the built client: the parser wants it even where it is not to look
 * for bare addresses, which `bare-links.ts` does.
 */
export class LinkifyIt {}
