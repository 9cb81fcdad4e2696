/*
 * Keeps what the assistant is to remember about each person, and turns pasted text into such
 * memories in two steps. An import first masks secrets and splits the text into candidates, which
 * wait under the status "review"; confirming then copies the selected ones into the saved list,
 * and discarding closes the import without saving anything. The remaining routes list, export,
 * change and delete saved memories. All of them work on the one object that memoriesOf gives for
 * the person and change its arrays in place.
 */
import { randomUUID } from "node:crypto";
import {
  AiMemory,
  AiMemoryList,
  AiMemoryUpdate,
  type MemoryCandidate,
  MemoryImport,
  MemoryImportConfirm,
  MemoryImportCreate,
  MemoryImportList,
  type MemoryKind,
} from "../../src/contracts/ai/memories";
import type { Person } from "../core/company";
import { Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { type Route, route } from "../core/route";
import { needAiFeature } from "./settings";

interface Memories {
  saved: AiMemory[];
  imports: MemoryImport[];
}

const day = 86_400_000;
/**
 * A negative number gives a time in the past: -12 is twelve days ago, 7 is a week ahead.
 */
const daysFromNow = (days: number) => new Date(Date.now() + days * day).toISOString();

export const memoriesOf = ownState((_: Person): Memories => {
  const memory = (kind: MemoryKind, title: string, content: string, daysAgo: number): AiMemory => ({
    id: randomUUID(),
    kind,
    title,
    content,
    source: "chatgpt",
    allowedFeatures: ["assistant.ask", "writing.transform"],
    createdAt: daysFromNow(-daysAgo),
    updatedAt: daysFromNow(-daysAgo),
  });
  const saved = [
    memory("preference", "짧은 답변", "답변은 결론부터, 세 문장 안으로 정리하는 것을 좋아합니다.", 12),
    memory("project", "2.4 출시", "2.4 출시를 맡고 있으며 매주 목요일에 진행 상황을 공유합니다.", 12),
  ];
  return { saved, imports: [] };
});

/** What nobody should hand to an assistant: cards, identity numbers, keys. */
const secrets = [
  /\b\d{6}-?[1-4]\d{6}\b/g,
  /\b(?:\d[ -]?){13,19}\b/g,
  /\b(?:sk|pk|ghp|xox[bp])[-_][\w-]{8,}/g,
  /\b(?=[\w-]*\d)(?=[\w-]*[A-Za-z])[\w-]{32,}\b/g,
];

/**
 * The patterns run one after another on text that is already partly masked, so nothing is counted
 * twice. Thirteen digits written as six, a dash and seven can fit both the first and the second
 * pattern, but once the first has replaced them the second finds nothing, and the count is 1.
 */
function mask(text: string): { text: string; count: number } {
  let count = 0;
  const hide = () => {
    count += 1;
    return "[가려짐]";
  };
  return { text: secrets.reduce((rest, secret) => rest.replace(secret, hide), text), count };
}

/**
 * The first pattern that fits decides, so the order matters: "매주 프로젝트 공유" becomes a routine
 * because of "매주", although it also names a project. A line that fits none becomes "other".
 */
const kinds: readonly (readonly [RegExp, MemoryKind])[] = [
  [/매일|매주|매월|every (day|week|month)/i, "routine"],
  [/좋아|선호|싫어|prefer|like/i, "preference"],
  [/프로젝트|출시|project|launch/i, "project"],
  [/팀장|담당|직책|입니다\.?$|works? as/i, "role"],
  [/해야|금지|반드시|always|never|must/i, "rule"],
  [/사용|도구|엑셀|uses?\b/i, "tool"],
];

/** Each line of a pasted text is one thing to remember. */
function findCandidates(text: string): MemoryCandidate[] {
  // List marks and numbering go first, so "1. Likes tea" is kept as "Likes tea". The limit of 100
  // comes after the filter, so blank lines use up none of it.
  return text
    .split("\n")
    .map((line) => line.replace(/^[\s\-*•\d.)]+/, "").trim())
    .filter((line) => line.length > 1)
    .slice(0, 100)
    .map((line) => ({
      id: randomUUID(),
      kind: kinds.find(([words]) => words.test(line))?.[1] ?? "other",
      title: line.slice(0, 40).trim(),
      content: line.slice(0, 1000).trim(),
      selected: true,
      allowedFeatures: ["assistant.ask", "writing.transform"],
    }));
}

export const memoryRoutes: readonly Route[] = [
  route("GET", "/ai/memory-imports", (call) =>
    call.answer(MemoryImportList, { imports: memoriesOf(call.person).imports.slice(0, 20) }),
  ),
  route("POST", "/ai/memory-imports", async (call) => {
    needAiFeature(call, "memory.import");
    const { source, text } = await call.body(MemoryImportCreate);
    // Masking has to come before the split, because titles and contents are cut from this text and
    // stored with the import.
    const masked = mask(text);
    const candidates = findCandidates(masked.text);
    if (candidates.length === 0) {
      throw new Refusal(
        422,
        "MEMORY_IMPORT_EMPTY",
        "기억할 만한 내용을 찾지 못했습니다.",
        "There is nothing in it to remember.",
      );
    }
    const now = call.company.now();
    const made: MemoryImport = {
      id: randomUUID(),
      source,
      status: "review",
      candidates,
      redactionCount: Math.min(masked.count, 10_000),
      createdAt: now,
      expiresAt: daysFromNow(7),
      originalDeletedAt: now,
    };
    // New imports go to the front, which is why the list route can take the first 20 as the
    // latest.
    memoriesOf(call.person).imports.unshift(made);
    return call.answer(MemoryImport, made);
  }),
  route("POST", "/ai/memory-imports/:importId/confirm", async (call) => {
    const memories = memoriesOf(call.person);
    const reviewed = call.pick(memories.imports, "importId");
    const { candidates } = await call.body(MemoryImportConfirm);
    // An import can be confirmed once; a second try would otherwise save the same memories again.
    // The body has been awaited above, and nothing is awaited between this check and the change of
    // status, so two requests at the same time cannot both pass.
    if (reviewed.status !== "review") {
      throw new Refusal(409, "MEMORY_IMPORT_CLOSED", "이미 끝난 가져오기입니다.", "This import is over.");
    }
    const now = call.company.now();
    // What is saved comes from the request, so edits made during the review count. Each memory
    // gets an id of its own, and its source is that of the stored import.
    const made = candidates
      .filter(({ selected }) => selected)
      .map(({ selected: _, ...candidate }) => ({
        ...candidate,
        id: randomUUID(),
        source: reviewed.source,
        createdAt: now,
        updatedAt: now,
      }));
    reviewed.status = "confirmed";
    memories.saved.unshift(...made);
    return call.answer(AiMemoryList, { memories: made });
  }),
  route("DELETE", "/ai/memory-imports/:importId", (call) => {
    // The import stays in the list with its new status, and that status also makes a later
    // confirmation fail.
    call.pick(memoriesOf(call.person).imports, "importId").status = "discarded";
    return call.done();
  }),
  route("GET", "/ai/memories", (call) =>
    call.answer(AiMemoryList, { memories: memoriesOf(call.person).saved.slice(0, 500) }),
  ),
  route("GET", "/ai/memories/export", (call) => {
    // The export holds every saved memory, while the list route stops at 500.
    const text = JSON.stringify({ memories: memoriesOf(call.person).saved }, undefined, 2);
    const bytes = new TextEncoder().encode(text);
    return call.file(
      { bytes, fileName: "pellora-memories.json", contentType: "application/json" },
      "attachment",
    );
  }),
  route("PATCH", "/ai/memories/:memoryId", async (call) => {
    const memory = call.pick(memoriesOf(call.person).saved, "memoryId");
    // The stored object itself is changed, so the saved list needs no further update. updatedAt
    // stands last and therefore wins over the body.
    Object.assign(memory, await call.body(AiMemoryUpdate), { updatedAt: call.company.now() });
    return call.answer(AiMemory, memory);
  }),
  route("DELETE", "/ai/memories/:memoryId", (call) => {
    const { saved } = memoriesOf(call.person);
    // indexOf searches by identity, so this relies on pick returning the stored object and not a
    // copy.
    saved.splice(saved.indexOf(call.pick(saved, "memoryId")), 1);
    return call.done();
  }),
];
