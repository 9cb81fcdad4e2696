/*
 * Pins down which Korean texts `SourceTexts` finds on their way to `translate`. Each case is a
 * small source given as a string, so the parser and the tracing run together without files on
 * disk.
 */
import { expect, it } from "vitest";
import { SourceTexts } from "./translated-texts";

function findIn(files: Record<string, string>): string[] {
  const texts = new SourceTexts();
  for (const [path, source] of Object.entries(files)) texts.read(path, source);
  // The search yields texts in no promised order. Sorting goes by code unit, so "둘" stands before
  // "하나" in the expected lists.
  return [...texts.findTranslated().keys()].sort();
}

it.each([
  ["a choice", 'translate(language, busy ? "저장 중…" : "저장")', ["저장", "저장 중…"]],
  ["a helper", 'const t = (text: string) => translate(language, text); t("저장")', ["저장"]],
  ["a list", 'const steps = ["하나", "둘"]; steps.map((step) => translate(language, step))', ["둘", "하나"]],
  ["a table", 'const names = { a: "하나" }; translate(language, names[kind])', ["하나"]],
  ["state", 'const [error, setError] = useState(""); setError("실패"); translate(language, error)', ["실패"]],
  ["a function's result", 'function name() { return "이름"; } translate(language, name())', ["이름"]],
  ["an error", 'throw new HttpError("실패"); translate(language, error.message)', ["실패"]],
  ["no pair of languages", 'translate(language, pickText(language, "저장", "Save"))', []],
  ["nothing that is not translated", 'const title = "제목"; translate(language, "글")', ["글"]],
])("follows texts through %s", (_way, source, found) => {
  expect(findIn({ "src/a.ts": source })).toEqual(found);
});

// "상태" travels through the attribute `label` to the parameter of that name. "종류" ends in `id`,
// which is not translated, so it must stay out.
it("follows texts into a component of another file", () => {
  const files = {
    "src/Page.tsx":
      'import { Line } from "./Line"; export const Page = () => <Line label="상태" kind="종류" />;',
    "src/Line.tsx":
      "export function Line({ label, kind }) { return <b id={kind}>{translate(language, label)}</b>; }",
  };
  expect(findIn(files)).toEqual(["상태"]);
});
