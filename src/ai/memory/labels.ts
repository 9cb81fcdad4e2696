import type { MemoryFeature, MemoryKind, MemorySource } from "../../contracts/ai/memories";
import type { KnownText } from "../../language/texts";

export const memoryKinds: readonly { value: MemoryKind; label: KnownText }[] = [
  { value: "role", label: "역할·직책" },
  { value: "preference", label: "선호" },
  { value: "project", label: "프로젝트" },
  { value: "tool", label: "도구" },
  { value: "routine", label: "반복 업무" },
  { value: "rule", label: "업무 규칙" },
  { value: "other", label: "기타" },
];

export const memoryFeatures: readonly { value: MemoryFeature; label: KnownText }[] = [
  { value: "assistant.ask", label: "AI 질문" },
  { value: "writing.transform", label: "글쓰기 보조" },
];

export const memorySources: readonly { value: MemorySource; label: KnownText }[] = [
  { value: "chatgpt", label: "ChatGPT" },
  { value: "claude", label: "Claude" },
  { value: "generic", label: "기타·일반 텍스트" },
];
