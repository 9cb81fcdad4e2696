/*
 * Checks how model options are merged, ordered and labelled, going through the same two functions
 * that the model field uses. Labels are compared as whole Korean strings, so a change of wording
 * in the price texts fails here too.
 */
import { expect, test } from "vitest";
import { createTranslate } from "../../../language/translate";
import { formatAiModelOption, mergeAiModelOptions } from "./models";

/**
 * A Korean translator, which is why the expected labels are the Korean source texts.
 */
const t = createTranslate("ko", "Pellora");

test("models stand in the order of their numbers, each once, with the one that is set among them", () => {
  const model = (id: string, name = id) => ({ id, name });
  // The two "model-9" entries differ in name: if the first one won, the label would read "old
  // (model-9)". Ten stands before nine to show that the order is not simply kept.
  const listed = [model("model-10"), model("model-9", "old"), model("model-9")];
  // The spaces around the id have to go, and "model-11" isn't listed, so it must be added.
  // Compared as plain text, 10 and 11 would come before 9.
  const options = mergeAiModelOptions(listed, " model-11 ", "openai");
  expect(options.map((option) => formatAiModelOption(t, option))).toEqual([
    "model-9 · 공개 요금 정보 없음",
    "model-10 · 공개 요금 정보 없음",
    "model-11 · 공개 요금 정보 없음",
  ]);
  // The only model is the one that was set, and the self-hosted provider alone gives it a price
  // kind.
  expect(mergeAiModelOptions([], "haeon", "openai_compatible")[0]?.pricing).toEqual({ kind: "self_hosted" });
  // An id of nothing but spaces adds no option.
  expect(mergeAiModelOptions([], " ", "openai")).toEqual([]);
});

test("small prices keep their digits", () => {
  // 0.075 has three decimals, so rounding to cents would show 0.08; 15 must not gain zeros.
  const pricing = {
    kind: "listed",
    currency: "USD",
    unitTokens: 1_000_000,
    input: 0.075,
    output: 15,
    sourceUrl: "https://haeon.example/prices",
    effectiveAt: "2026-01-01T00:00:00Z",
  } as const;
  // Name and id differ here, so the id follows in brackets.
  expect(formatAiModelOption(t, { id: "flash", name: "Flash", pricing })).toBe(
    "Flash (flash) · 입력 $0.075 · 출력 $15 / 100만 토큰",
  );
});
