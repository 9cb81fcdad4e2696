import changelog from "./changelog.json";

export interface Change {
  /** Of the source's history, in full. */
  readonly id: string;
  /** YYYY-MM-DD */
  readonly date: string;
  readonly title: string;
  readonly body: string;
}

/** All changes behind this client, newest first; not `complete` when its history was cut off. */
export const history: { readonly complete: boolean; readonly commits: readonly Change[] } = changelog;

/** A change as a reader of English gets it: its body begins with the English of its title. */
export function readInEnglish({ title, body }: Change): Pick<Change, "title" | "body"> {
  const [english = "", ...rest] = body.split("\n");
  return { title: english || title, body: rest.join("\n").trim() };
}

const fix = /\bfix(?:es|ed)?\b|수정|버그|복구|오류|해결|보완/i;

export function searchChanges(commits: readonly Change[], query: string, onlyFixes: boolean): Change[] {
  const wanted = query.trim().toLowerCase();
  return commits.filter(
    ({ id, date, title, body }) =>
      (!onlyFixes || fix.test(title)) && `${title} ${body} ${id} ${date}`.toLowerCase().includes(wanted),
  );
}
