/*
 * Looks up a shared file by its short name and returns its display name, content type and bytes.
 * readSeedFile reads from disk at the first request and from the map afterwards.
 */
import { readFileSync } from "node:fs";

/** Files that people in the company have shared: their names, their types, and where their content stands. */
const files = {
  "home-light": { name: "홈-시안-밝은-테마.webp", type: "image/webp", from: "home-light.webp" },
  "home-dark": { name: "홈-시안-어두운-테마.webp", type: "image/webp", from: "home-dark.webp" },
  "weekly-metrics": { name: "주간-활성-사용자.webp", type: "image/webp", from: "weekly-metrics.webp" },
  workshop: { name: "속초-워크숍.webp", type: "image/webp", from: "workshop.webp" },
  whiteboard: { name: "출시-리허설-화이트보드.webp", type: "image/webp", from: "whiteboard.webp" },
  lunch: { name: "비빔밥.webp", type: "image/webp", from: "lunch.webp" },
  roadmap: { name: "하반기-제품-로드맵.pdf", type: "application/pdf", from: "roadmap.pdf" },
  budget: {
    name: "3분기-예산-초안.xlsx",
    type: "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet",
    from: "budget.xlsx",
  },
  logo: { name: "로고-초안.svg", type: "image/svg+xml", from: "logo.svg" },
  faq: { name: "자주-묻는-질문.md", type: "text/markdown", from: "faq.md" },
} as const;

/**
 * Keyed by the file's name on disk. Callers get the same array each time, so changing it in place
 * would change that file for all of them.
 */
const contents = new Map<string, Uint8Array<ArrayBuffer>>();

export type FileName = keyof typeof files;

export function isFileName(name: string | undefined): name is FileName {
  return name !== undefined && name in files;
}

export function readSeedFile(file: FileName) {
  const { name, type, from } = files[file];
  // The path is resolved against this module, not the working directory; a missing file makes
  // readFileSync throw.
  const bytes =
    contents.get(from) ?? Uint8Array.from(readFileSync(new URL(`files/${from}`, import.meta.url)));
  contents.set(from, bytes);
  return { fileName: name, contentType: type, bytes };
}
