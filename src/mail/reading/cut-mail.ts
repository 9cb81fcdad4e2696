/** As much as is drawn at once: so many elements, or so many letters in the place of each. */
const mostElements = 2000;
const lettersInPlaceOfOne = 25;
const tagLettersInPlaceOfOne = 200;
/** A longer tag holds a file that is written into the mail, which never shows, or nothing that anybody needs. */
const longestTag = 10_000;
const longestSheet = 100_000;
/** As many of the elements around a cut as the next part begins with. */
const mostKeptOpen = 30;

const setOf = (names: string) => new Set(names.split(" "));
/** What follows them stands in them, and looks different without them. */
const containers = setOf("body table tbody tr td div center blockquote ul ol li font span");
/** At their beginning a mail can be cut without anybody noticing it. */
const breaks = setOf("table tr p div center blockquote ul ol li hr h1 h2 h3 h4");
/** Until these are closed, browsers begin each of them anew in every paragraph. */
const formats = setOf("a b big code em font i s small strike strong tt u");

/** What is left of a mail after some of its parts. */
export interface MailRest {
  readonly html: string;
  readonly start: number;
  /** The tags that stand open there, the outermost first, and the mail's style sheets up to there. */
  readonly open: readonly string[];
  readonly styles: string;
}

export const wholeMail = (html: string): MailRest => ({ html, start: 0, open: [], styles: "" });

interface Tag {
  readonly name: string;
  readonly isEnd: boolean;
  /** All of it, and of a style sheet its rules, too. */
  readonly text: string;
}

/** Reads the tag or comment that begins at `start`. */
function readTag(html: string, start: number): Tag {
  const [, slash, name = ""] = /^<(\/?)(\w*)/.exec(html.slice(start, start + 20).toLowerCase()) ?? [];
  const closing = html.startsWith("<!--", start) ? "-->" : name === "style" && !slash ? "</style>" : ">";
  const end = html.indexOf(closing, start);
  return { name, isEnd: slash === "/", text: html.slice(start, end < 0 ? undefined : end + closing.length) };
}

/**
 * Takes as much of a mail as can be drawn without a pause that a reader would feel. A mail of the usual length is one
 * part, and stays as it is.
 */
export function cutMail(mail: MailRest): { html: string; rest: MailRest | undefined } {
  const { html } = mail;
  const open = mail.open.map((tag) => ({ tag, name: readTag(tag, 0).name }));
  let { start: place, styles } = mail;
  let taken = mail.styles + mail.open.join("");
  let elements = 0;
  let openFormats = 0;
  let best: { html: string; rest: MailRest } | undefined;
  const cutHere = () => {
    const tags = open.slice(0, mostKeptOpen).map(({ tag }) => tag);
    return { html: taken, rest: { html, start: place, open: tags, styles } };
  };

  while (place < html.length) {
    const next = html.indexOf("<", place);
    const textEnd = next < 0 ? html.length : next;
    const room = Math.max(0, Math.floor((mostElements - elements) * lettersInPlaceOfOne));
    const text = html.slice(place, Math.min(textEnd, place + room));
    taken += text;
    place += text.length;
    elements += text.length / lettersInPlaceOfOne;
    if (elements >= mostElements || place < textEnd) return best ?? cutHere();
    if (next < 0) break;

    const { name, isEnd, text: tag } = readTag(html, next);
    if (tag.length > (name === "style" ? longestSheet : longestTag)) {
      place += tag.length;
      continue;
    }
    if (isEnd) {
      if (formats.has(name)) openFormats = Math.max(0, openFormats - 1);
      const opener = open.findLastIndex((one) => one.name === name);
      if (opener >= 0) open.length = opener;
    } else {
      const isBetter = best === undefined || open.length <= best.rest.open.length;
      if (elements > mostElements / 2 && breaks.has(name) && isBetter) best = cutHere();
      if (name === "style") styles += tag;
      if (formats.has(name)) openFormats++;
      if (containers.has(name)) open.push({ tag, name });
      elements += 1 + openFormats + tag.length / tagLettersInPlaceOfOne;
    }
    place += tag.length;
    taken += tag;
  }
  return { html: taken, rest: undefined };
}
