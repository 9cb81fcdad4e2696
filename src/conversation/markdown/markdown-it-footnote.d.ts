/**
 * Types the footnote plugin as a function that takes the parser.
 */
declare module "markdown-it-footnote" {
  import type { MarkdownIt } from "markdown-it";

  const addFootnotes: (parser: MarkdownIt) => void;
  export default addFootnotes;
}
