/*
 * Gives memory kinds, features and import sources their Korean texts, which the forms translate as
 * they draw them.
 */
import type { MemoryFeature, MemoryKind, MemorySource } from "../../contracts/ai/memories";
import type { KnownText } from "../../language/texts";

/**
 * The `Record` type demands an entry for each kind, so a new one does not compile unlabelled.
 */
export const memoryKinds: Readonly<Record<MemoryKind, KnownText>> = {
  role: "역할·직책",
  preference: "선호",
  project: "프로젝트",
  tool: "도구",
  routine: "반복 업무",
  rule: "업무 규칙",
  other: "기타",
};

export const memoryFeatures: Readonly<Record<MemoryFeature, KnownText>> = {
  "assistant.ask": "AI 질문",
  "writing.transform": "글쓰기 보조",
};

export const memorySources: Readonly<Record<MemorySource, KnownText>> = {
  chatgpt: "ChatGPT",
  claude: "Claude",
  generic: "기타·일반 텍스트",
};
