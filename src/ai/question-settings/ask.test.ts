/*
 * Checks what a question sends, given the settings, the connected sources and what the person has
 * left out. The API modules are mocked while the state is real: a test patches the state, asks,
 * and compares the requests that reached `streamAiAssistantAnswer`. The shared setup switches on
 * each AI feature, opens a conversation and writes a draft, so a test changes only what it is
 * about. To ask again, a test makes the stream fail and waits until the question stands in
 * `failed`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as assistantApi from "../../api/ai/assistant";
import * as calendarApi from "../../api/ai/calendar";
import * as connectorApi from "../../api/ai/connectors";
import { mailApi } from "../../api/mail";
import { HttpError } from "../../api/request";
import type { ExternalConnection, ExternalConnectorKind } from "../../contracts/ai/connectors";
import { aiFeatureKeys } from "../../contracts/ai/settings";
import type { FileSearchHit } from "../../contracts/search";
import type { Core } from "../../core/core";
import { aMessage, anAssistant, anAttachment, createTestCore, setPreferences } from "../../core/test-core";
import { loadTable } from "../../language/english-tables";
import { questionDraft, writeQuestion } from "../questions/question-draft";
import { questions } from "../questions/question-state";
import { openQuestions } from "../questions/questions";
import { askAboutDocuments, askAgain, askDraft, askSuggestion } from "./ask";
import { connectedSources, followLeftOut, loadConnectedSources, toggleSource } from "./connected-sources";
import { chooseDocumentMode, chooseScope, dropOtherFiles, questionSettings, toggleFile } from "./settings";

// Vitest hoists these calls above the imports, so the code under test gets the mocked modules as
// well.
vi.mock("../../api/ai/assistant");
vi.mock("../../api/ai/calendar");
vi.mock("../../api/ai/connectors");
vi.mock("../../api/mail");

function aFile(id: string): FileSearchHit {
  return {
    attachment: anAttachment(id, { fileName: `${id}.md`, contentType: "text/markdown" }),
    conversation: { id: "general", kind: "channel", displayName: "general" },
    message: aMessage(1),
    locationLabel: "1행",
    excerpt: id,
  };
}

/**
 * The defaults describe a connected account without indexed folders, which `isUsable` accepts for
 * "google_drive" alone. Other connectors need a `rootCount` above 0 to count.
 */
function anAccount(
  connector: ExternalConnectorKind,
  change: Partial<ExternalConnection>,
): ExternalConnection {
  return {
    connector,
    available: true,
    connected: true,
    email: null,
    status: "connected",
    rootCount: 0,
    documentCount: 0,
    lastSyncedAt: null,
    lastErrorCode: null,
    ...change,
  };
}

/**
 * Gives the request of each call in the order of asking. Comparing the whole list also catches a
 * question that should not have been sent.
 */
const asked = () => vi.mocked(assistantApi.streamAiAssistantAnswer).mock.calls.map(([, request]) => request);

let core: Core;
beforeEach(() => {
  core = createTestCore();
  core.patch("team", {
    aiSettings: anAssistant({
      features: aiFeatureKeys.map((featureKey) => ({ featureKey, enabled: true })),
    }),
  });
  vi.mocked(assistantApi.getAiAssistantHistory).mockResolvedValue({ turns: [] });
  openQuestions(core, "general");
  // With `isKnown` true, `findSources` returns undefined and no look at the accounts has to be
  // awaited. That is why most tests can read `asked()` directly after asking.
  connectedSources.patch(core, { isKnown: true });
  // The outer spaces are deliberate: a question is sent trimmed, while a draft that is not sent
  // must keep them.
  questionDraft.patch(core, { text: " 오늘 결정은? " });
});
afterEach(() => {
  // One test moves the date with `vi.setSystemTime`; this puts the real one back for the next.
  vi.useRealTimers();
  core.guards.stop();
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

// In both rows `isReady` returns false, first for want of a period, then because "selected" comes
// with no file ids. `askDraft` empties the draft only when `ask` returns true, so the text stays.
test.each([
  ["without a period", { periodMode: "custom" }, "isPeriodOpen"],
  ["without the files that it is to rest on", { documentMode: "selected" }, "isEvidenceOpen"],
] as const)("a question %s stays where it is, beside what it lacks", (_, settings, opened) => {
  questionSettings.patch(core, settings);
  askDraft(core);
  expect([asked(), questionDraft.get(core).text]).toEqual([[], " 오늘 결정은? "]);
  expect(questionSettings.get(core)).toMatchObject({ isOpen: true, [opened]: true });
});

test("what is proposed for today is asked about today, also in English", async () => {
  await loadTable(() => import("../english"));
  setPreferences(core, { language: "en" });
  // The English text is sent, but the period is read from the Korean original, which
  // `askSuggestion` passes on as `timed`. Both languages therefore get the same period.
  askSuggestion(core, "오늘 이 채널의 주요 내용을 정리해줘");
  expect(asked()).toEqual([
    expect.objectContaining({ question: "Summarize today's highlights in this channel" }),
  ]);
  expect(questions.get(core).pending?.period.label).toEqual(["오늘", "Today"]);
});

test("a question rests on the chosen files alone, at most ten of them", () => {
  questionSettings.patch(core, { documentMode: "selected" });
  // Twelve files are tried and f0 to f9 are taken, since f10 and f11 exceed the limit. The second
  // toggle of f0 removes it, which leaves the nine ids f1 to f9.
  for (let index = 0; index < 12; index++) toggleFile(core, aFile(`f${index}`));
  toggleFile(core, aFile("f0"));
  askDraft(core);
  const attachmentIds = ["f1", "f2", "f3", "f4", "f5", "f6", "f7", "f8", "f9"];
  expect(asked()).toEqual([
    expect.objectContaining({ question: "오늘 결정은?", documentMode: "selected", attachmentIds }),
  ]);
  expect([questionDraft.get(core).text, questions.get(core).pending?.text]).toEqual(["", "오늘 결정은?"]);
});

test("what can answer is asked until the person leaves it out, also when the panel opens anew", async () => {
  // Only the first account ends up in the request: "gmail" is usable but gets switched off below,
  // "outlook_mail" fails on its status, and "microsoft_drive" has no indexed folders.
  vi.mocked(connectorApi.listAiConnectorAccounts).mockResolvedValue([
    anAccount("google_drive", {}),
    anAccount("gmail", { rootCount: 2 }),
    anAccount("outlook_mail", { rootCount: 2, status: "reauthorization_required" }),
    anAccount("microsoft_drive", {}),
  ]);
  vi.mocked(calendarApi.getAiCalendarConnections).mockRejectedValue(new Error("offline"));
  vi.mocked(mailApi.accounts).mockRejectedValue(new Error("offline"));
  const load = async () => {
    // Both states start over here, as when the panel opens anew. What still holds after the second
    // `load` must have come from the browser's storage.
    connectedSources.reset(core);
    questionSettings.reset(core);
    loadConnectedSources(core);
    await vi.waitFor(() => expect(connectedSources.get(core).accounts).toBeDefined());
  };
  await load();
  toggleSource(core, "gmail");
  chooseDocumentMode(core, "messages");
  await load();
  askDraft(core);
  expect(asked()).toEqual([
    expect.objectContaining({
      documentMode: "messages",
      externalSources: ["google_drive"],
      personalSources: [],
    }),
  ]);
});

// Without "connector.connect" nothing is used, and without "file.analyze" only the drive drops
// out. The last row is the counterpart: "calendar.write" has no bearing on reading, so both
// sources stay.
test.each([
  ["connector.connect", [], []],
  ["file.analyze", [], ["mail"]],
  ["calendar.write", ["google_drive"], ["mail"]],
] as const)(
  "what administrators switch off with %s answers no more questions",
  (off, externalSources, personalSources) => {
    // The sources are put in as already known, so the test covers the check that `listUsedSources`
    // makes at the moment of asking, not the one made while loading.
    connectedSources.patch(core, { accounts: [anAccount("google_drive", {})], personal: ["mail"] });
    const features = aiFeatureKeys.map((featureKey) => ({ featureKey, enabled: featureKey !== off }));
    core.patch("team", { aiSettings: anAssistant({ features }) });
    askDraft(core);
    expect(asked()).toEqual([expect.objectContaining({ externalSources, personalSources })]);
  },
);

test("what is left out after a question has failed stays out when it is asked again", async () => {
  connectedSources.patch(core, { accounts: [anAccount("google_drive", {})], personal: ["calendar", "mail"] });
  vi.mocked(assistantApi.streamAiAssistantAnswer).mockRejectedValue(new HttpError(503, "BUSY", "바쁩니다."));
  const fail = () => vi.waitFor(() => expect(questions.get(core).failed).toHaveLength(1));
  const again = () => {
    for (const one of questions.get(core).failed) askAgain(core, one);
  };
  askDraft(core);
  await fail();
  toggleSource(core, "mail");
  toggleSource(core, "google_drive");
  chooseDocumentMode(core, "messages");
  again();
  await fail();
  vi.setSystemTime(Date.now() + 5000);
  // Whoever asks about documents nevertheless wants them for this answer, and for no other.
  writeQuestion(core, "할 일은?");
  // The mode is "messages" here, so passing "automatic" marks the question with
  // `isAboutDocuments`. `askAgain` then leaves its document mode alone, and the setting itself
  // does not change.
  askAboutDocuments(core, "첨부 문서의 핵심은?");
  await fail();
  again();
  await fail();
  askDraft(core);
  // In order: the first question, its retry after the changes, the question about documents, its
  // retry, and the draft. The last is back to "messages", which shows that the exception held for
  // one question only.
  expect(asked().map((one) => [one.documentMode, one.personalSources, one.externalSources])).toEqual([
    ["automatic", ["calendar", "mail"], ["google_drive"]],
    ["messages", ["calendar"], []],
    ["automatic", ["calendar"], []],
    ["automatic", ["calendar"], []],
    ["messages", ["calendar"], []],
  ]);
});

test("a question that is asked before anybody knows what is connected rests on that, too", async () => {
  vi.mocked(connectorApi.listAiConnectorAccounts).mockResolvedValue([anAccount("google_drive", {})]);
  vi.mocked(calendarApi.getAiCalendarConnections).mockRejectedValue(new Error("offline"));
  vi.mocked(mailApi.accounts).mockRejectedValue(new Error("offline"));
  // Now `findSources` starts a look of its own, and the request goes out only after that look or
  // the ten seconds of patience.
  connectedSources.patch(core, { isKnown: false });
  askDraft(core);
  // The panel comes meanwhile, and looks as well.
  vi.mocked(connectorApi.listAiConnectorAccounts).mockReturnValue(new Promise(() => {}));
  // This second look never ends, yet it is the newest. `takeAnswer` accepts the earlier look while
  // `isKnown` is false; if only the newest counted, the question would go without the drive.
  loadConnectedSources(core);
  await vi.waitFor(() => expect(asked()).toHaveLength(1));
  expect(asked()).toEqual([expect.objectContaining({ externalSources: ["google_drive"] })]);
});

test("a question that failed is asked again without the files that have been taken out since", async () => {
  vi.mocked(assistantApi.streamAiAssistantAnswer).mockRejectedValue(new HttpError(413, "TOO_LONG", "…"));
  questionSettings.patch(core, { documentMode: "selected" });
  for (const id of ["plan", "minutes"]) toggleFile(core, aFile(id));
  askDraft(core);
  // The first round takes out "plan" and sends "minutes" alone. The second leaves no file, so
  // `isReady` opens the settings and no third request follows.
  for (const id of ["plan", "minutes"]) {
    await vi.waitFor(() => expect(questions.get(core).failed).toHaveLength(1));
    toggleFile(core, aFile(id));
    for (const one of questions.get(core).failed) askAgain(core, one);
  }
  expect(asked().map(({ attachmentIds }) => attachmentIds)).toEqual([["plan", "minutes"], ["minutes"]]);
  expect(questionSettings.get(core)).toMatchObject({ isOpen: true, isEvidenceOpen: true });
});

test("a question that failed is asked again with its own files after a look at another conversation", async () => {
  vi.mocked(assistantApi.streamAiAssistantAnswer).mockRejectedValue(new HttpError(503, "BUSY", "바쁩니다."));
  dropOtherFiles(core, "support");
  questionSettings.patch(core, { documentMode: "selected" });
  for (const id of ["plan", "minutes"]) toggleFile(core, aFile(id));
  askDraft(core);
  await vi.waitFor(() => expect(questions.get(core).failed).toHaveLength(1));
  toggleFile(core, aFile("plan"));
  // The look at "design" ends the choice of files, so `getDocuments` falls back on the question's
  // own ids. "plan" was taken out by hand before that and stays out through `takenOutFiles`.
  for (const place of ["design", "support"]) dropOtherFiles(core, place);
  for (const one of questions.get(core).failed) askAgain(core, one);
  await vi.waitFor(() => expect(questions.get(core).failed).toHaveLength(1));
  expect(asked().map(({ attachmentIds }) => attachmentIds)).toEqual([["plan", "minutes"], ["minutes"]]);
});

test("a question about more days than all teams are searched for is not asked of them again", async () => {
  vi.mocked(assistantApi.streamAiAssistantAnswer).mockRejectedValue(new HttpError(503, "BUSY", "바쁩니다."));
  writeQuestion(core, "최근 90일 결정은?");
  askDraft(core);
  await vi.waitFor(() => expect(questions.get(core).failed).toHaveLength(1));
  // The 90 days were allowed in the scope in which the question was first asked, but "all" ends at
  // 31. `askAgain` checks this before anything else and puts the reason on the failed question
  // instead of sending it.
  chooseScope(core, "all");
  for (const one of questions.get(core).failed) askAgain(core, one);
  expect(asked()).toHaveLength(1);
  expect(questions.get(core).failed).toMatchObject([
    { error: "이 질문 범위는 최대 31일까지 조회할 수 있습니다." },
  ]);
});

test("what another window has left out while the panel was closed stays out", () => {
  connectedSources.patch(core, { personal: ["calendar", "mail"] });
  localStorage.setItem(`pellora-ai-left-out:${core.accountKey}`, '{"sources":["mail"],"documents":true}');
  // A window gets no storage event for its own writes, so this relies on `watchLeftOut` telling
  // the stored value at once. The second pair of parentheses calls the returned stop function,
  // which removes the listener again.
  followLeftOut(core)();
  askDraft(core);
  expect(asked()).toEqual([
    expect.objectContaining({ documentMode: "messages", personalSources: ["calendar"] }),
  ]);
});

test("a line that breaks for a moment takes nothing that is connected from the next question", async () => {
  // `fetch` rejects with a TypeError when the network fails, unlike an `HttpError`, which carries
  // a server's answer. Only a failure without an answer lets `loadAccounts` keep the accounts it
  // knew.
  const loseLine = () => Promise.reject(new TypeError("Failed to fetch"));
  vi.mocked(connectorApi.listAiConnectorAccounts).mockImplementation(loseLine);
  vi.mocked(calendarApi.getAiCalendarConnections).mockImplementation(loseLine);
  vi.mocked(mailApi.accounts).mockImplementation(loseLine);
  connectedSources.patch(core, { accounts: [anAccount("google_drive", {})], personal: ["calendar", "mail"] });
  await loadConnectedSources(core);
  askDraft(core);
  expect(asked()).toEqual([
    expect.objectContaining({ externalSources: ["google_drive"], personalSources: ["calendar", "mail"] }),
  ]);
});
