import { createStore } from "zustand/vanilla";
import { mailApi } from "../../api/mail";
import { HttpError } from "../../api/request";
import { isUnanswered, removeOnce } from "../../api/unanswered";
import { type MailDraft, maxMailRecipients } from "../../contracts/mail";
import type { KnownText } from "../../language/texts";
import { Line } from "../../lib/line";
import { createUuidV4 } from "../../lib/uuid";
import { askTwice } from "../ask-twice";
import { findSendings } from "./find-sendings";
import { forgetKeptMail, type KeptMail, keepMail } from "./kept-mails";
import { MailFiles, type MailUpload } from "./MailFiles";

const autosaveAfterMs = 900;
const retryAfterMs = 10_000;

const texts = {
  saved: "초안 저장됨",
  waiting: "저장 대기 중…",
  notSaved: "초안을 저장하지 못했습니다",
  notAttached: "첨부하지 못한 파일이 있습니다. 확인한 뒤 다시 보내 주세요.",
  tooManyPeople:
    "받는 사람과 참조에는 각각 100명까지 쓸 수 있습니다." satisfies `${string}${typeof maxMailRecipients}명${string}`,
  changedElsewhere:
    "다른 곳에서 이 초안을 바꾸었습니다. 여기에 쓴 내용은 새 초안으로 따로 저장했으며, 두 초안 모두 임시 보관함에 있습니다.",
  deletedElsewhere: "다른 곳에서 이 초안을 삭제했습니다. 여기에 쓴 내용은 새 초안으로 따로 저장했습니다.",
  sentElsewhere: "이 메일은 이미 보냈습니다. 여기에 쓴 내용은 새 초안으로 따로 저장했습니다.",
} as const satisfies Record<string, KnownText>;

type Content = Partial<Omit<MailDraft, "id" | "revision" | "updatedAt">>;

export type RecipientList = "to" | "cc";

interface WritingState {
  /** The newest version. Every change makes another one, so versions are told apart by identity. */
  draft: MailDraft;
  /** The version that the server has, or the one to begin with. */
  saved: MailDraft;
  /** What stands in the fields for recipients without being one yet. */
  typed: Readonly<Record<RecipientList, string>>;
  /** Closing, sending or deleting: nothing can be changed meanwhile. */
  busy: boolean;
  status: KnownText | undefined;
  /** Set once the composer can go; a closed mail may be opened again. */
  end: "closed" | "sent" | "sent elsewhere" | "deleted" | undefined;
  failure: unknown;
  uploads: readonly MailUpload[];
}

/** Tells whether two versions say the same. The server takes the blanks around a subject away. */
function describeContent({ accountId, to, cc, subject, text, attachmentIds }: MailDraft): string {
  const emails = [to, cc].map((people) => people.map(({ email }) => email));
  const content = JSON.stringify([accountId, emails, subject.trim(), attachmentIds, text]);
  let sum = 0;
  for (let place = 0; place < content.length; place++) {
    sum = (Math.imul(sum, 31) + content.charCodeAt(place)) | 0;
  }
  return `${content.length} ${sum}`;
}

/** Another device was first, so that there are two drafts now. */
class OvertakenDraft extends Error {}

/** What whoever writes on still has to know: the words of the other device may be missing here. */
const findLasting = (failure: unknown) => (failure instanceof OvertakenDraft ? failure : undefined);

const isRefused = (failure: unknown, ...statuses: number[]) =>
  failure instanceof HttpError && statuses.includes(failure.status);

/**
 * One mail from its first word until it is sent or deleted. It outlives its composer: what the server has not taken
 * stays here and in the browser, and whoever goes on writing continues the same row of saves.
 */
export class MailWriting {
  /** Stays the same when the draft gets another id. */
  readonly key = createUuidV4();
  readonly store;
  readonly files: MailFiles;
  /** The saves go one by one, each with the revision that the last one brought. */
  private readonly saves = new Line();
  /** The versions that may have reached the server although it has confirmed none of them. */
  private unanswered: string[];
  private requestId = createUuidV4();
  private timer: ReturnType<typeof setTimeout> | undefined;
  /** Why it could not be saved by itself, which the next save makes good. */
  private saveFailure: unknown;
  /** What keeps it busy. */
  private work = Promise.resolve();

  /** `kept` is what the browser has kept of it since an earlier page. */
  constructor(
    draft: MailDraft,
    readonly accountKey: string,
    kept?: KeptMail,
  ) {
    this.unanswered = kept?.unanswered ?? [];
    this.store = createStore<WritingState>(() => ({
      draft,
      saved: kept ? { ...draft, revision: kept.revision } : draft,
      typed: kept?.typed ?? { to: "", cc: "" },
      busy: false,
      status: draft.revision > 0 && !kept ? texts.saved : undefined,
      end: undefined,
      failure: undefined,
      uploads: [],
    }));
    this.files = new MailFiles(
      this.store,
      (attachmentIds) => this.change({ attachmentIds }),
      draft.attachmentIds,
    );
  }

  get state(): WritingState {
    return this.store.getState();
  }

  get isGone(): boolean {
    return this.state.end !== undefined && this.state.end !== "closed";
  }

  /** Whether the server lacks words of it, which the browser keeps meanwhile. */
  get hasUnsavedWords(): boolean {
    return !this.isGone && this.state.draft !== this.state.saved;
  }

  /** Whether the server lacks something of it. Files that are on their way go with the page. */
  get isUnsaved(): boolean {
    return this.hasUnsavedWords || (!this.isGone && this.files.areOnTheirWay);
  }

  change(content: Content): void {
    this.store.setState(({ draft, failure }) => ({
      draft: { ...draft, ...content },
      status: texts.waiting,
      failure: findLasting(failure),
    }));
    this.saveSoon();
  }

  /** The server forgets drafts with their account: the browser keeps the words of this one. */
  outliveAccount(): void {
    const { draft, saved } = this.state;
    if (draft !== saved || saved.revision === 0) return;
    this.store.setState({ draft: { ...draft }, status: texts.notSaved });
    this.keep();
  }

  type(list: RecipientList, text: string): void {
    this.store.setState(({ typed }) => ({ typed: { ...typed, [list]: text } }));
  }

  /** Has the browser keep what the server lacks; tells whether nothing would be lost with the page. */
  keep(): boolean {
    const { draft, saved, typed } = this.state;
    const isSaved = draft === saved;
    if (!this.isGone && !(isSaved && typed.to === "" && typed.cc === "")) {
      const { unanswered } = this;
      const mail = { draft, revision: saved.revision, unanswered, typed };
      return keepMail(this.accountKey, mail, isSaved ? "tab" : "persistent");
    }
    forgetKeptMail(this.accountKey, draft);
    return true;
  }

  /** Saves the newest version after all saves before it. */
  save(): Promise<MailDraft> {
    clearTimeout(this.timer);
    return this.saves.add(() => this.saveNow());
  }

  /** Goes on with what an earlier composer has left. */
  resume(): void {
    if (this.state.end === "closed") this.store.setState({ end: undefined });
    this.store.setState(({ failure }) => ({ failure: findLasting(failure) }));
    if (this.isUnsaved) this.saveSoon();
  }

  /**
   * Takes over what another device has made of a mail that nobody has changed here. One that was deleted there does not come
   * back by itself, only when somebody goes on with it here.
   */
  async refresh(): Promise<void> {
    const { draft, saved, busy } = this.state;
    if (draft !== saved || saved.revision === 0 || busy) return;
    await this.saves.add(async () => {
      if (await this.takeOver()) return;
      const version = this.state.saved;
      if ((await this.wasSent()) && this.state.draft === version) this.end("sent elsewhere");
    });
  }

  /**
   * Saves at once what would wait for a pause in the typing, or lets the sending end that is under way; a failure keeps it
   * here and in the browser.
   */
  async saveLeft(): Promise<void> {
    this.keep();
    if (this.state.busy) await this.work;
    else if (this.state.draft !== this.state.saved) await this.save().catch(() => {});
  }

  /** Ends the composer. What the server cannot take now waits in the browser. */
  close(): Promise<void> {
    return this.whileBusy(async () => {
      try {
        await this.save();
        await this.saves.add(async () => {
          if (!(await this.takeOver())) await this.catchUp(this.state.saved);
        });
      } catch (failure) {
        // What another device has made of it is told here: by then the words are saved.
        const { draft, saved } = this.state;
        const isSaved = draft === saved && saved.revision > 0 && !isUnanswered(failure);
        if (isSaved || !this.keep()) throw failure;
      }
      if (!this.isGone) this.end("closed");
    });
  }

  /** Sends the mail with all files that are on their way, and tells the operation that follows. */
  async send(): Promise<string | undefined> {
    let operationId: string | undefined;
    await this.whileBusy(async () => {
      await this.files.arrive();
      if (this.files.noteMissed()) throw new Error(texts.notAttached);
      operationId = await this.sendSaved(await this.save());
      if (!this.isGone) this.end("sent");
    });
    return operationId;
  }

  delete(): Promise<void> {
    return this.whileBusy(async () => {
      // A save that came after it would bring the draft back.
      await this.saves.add(() => {
        const { id } = this.state.draft;
        const isGone = async () => (await this.findOnServer()) === undefined;
        return removeOnce(() => mailApi.deleteDraft(id), isGone);
      });
      this.end("deleted");
    });
  }

  private end(end: NonNullable<WritingState["end"]>): void {
    this.store.setState({ end });
    clearTimeout(this.timer);
    this.keep();
  }

  private async whileBusy(task: () => Promise<void>): Promise<void> {
    if (this.state.busy || this.state.end) return;
    this.store.setState({ busy: true, failure: undefined });
    this.work = this.runTask(task);
    await this.work;
  }

  private async runTask(task: () => Promise<void>): Promise<void> {
    try {
      await task();
    } catch (failure) {
      this.store.setState({ failure });
    } finally {
      this.store.setState({ busy: false });
      if (this.isUnsaved) this.saveSoon();
    }
  }

  private saveSoon(delayMs = autosaveAfterMs): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      this.keep();
      // Whatever keeps it busy saves by itself or has this begin anew.
      if (this.state.busy || this.isGone || this.state.draft === this.state.saved) return;
      this.save().catch((failure) => {
        const { draft, saved, failure: told } = this.state;
        const isLeft = draft !== saved;
        // What the person has asked for in vain stays in sight while the saving goes on by itself.
        if (told === undefined) this.saveFailure = failure;
        this.store.setState({ failure: told ?? failure, status: isLeft ? texts.notSaved : texts.saved });
        if (isLeft && isUnanswered(failure)) this.saveSoon(retryAfterMs);
      });
    }, delayMs);
  }

  private async saveNow(): Promise<MailDraft> {
    const { draft, saved } = this.state;
    if (this.isGone || (draft === saved && draft.revision > 0)) return saved;
    if (Math.max(draft.to.length, draft.cc.length) > maxMailRecipients) throw new Error(texts.tooManyPeople);
    try {
      return this.noteSaved(draft, await this.put(draft, saved.revision));
    } catch (failure) {
      if (!isRefused(failure, 409)) throw failure;
      return this.catchUp(draft);
    }
  }

  private put(draft: MailDraft, revision: number): Promise<MailDraft> {
    const { updatedAt: _, ...content } = draft;
    // Noted before it leaves: a page that goes meanwhile hears of no failure.
    this.unanswered.push(describeContent(draft));
    return askTwice(() => mailApi.saveDraft({ ...content, revision }));
  }

  /** Takes only these from the answer: the words stay as they were typed, with a blank at their end. */
  private noteSaved(version: MailDraft, { revision, updatedAt }: MailDraft): MailDraft {
    const saved = { ...version, revision, updatedAt };
    const { draft, failure } = this.state;
    if (draft === version) this.store.setState({ draft: saved, saved, status: texts.saved });
    else this.store.setState({ draft: { ...draft, revision }, saved });
    if (failure === this.saveFailure) this.store.setState({ failure: undefined });
    this.unanswered = [];
    this.keep();
    return saved;
  }

  private async findOnServer(): Promise<MailDraft | undefined> {
    const { drafts } = await mailApi.drafts();
    return drafts.find(({ id }) => id === this.state.draft.id);
  }

  /** Whether a mail like this one was sent since it was saved last. What it has been called since, only this page knows. */
  private async wasSent(): Promise<boolean> {
    const { saved } = this.state;
    return (await findSendings(saved, saved.updatedAt)).length > 0;
  }

  /** Takes over a newer version of a mail that is unchanged here; false if it is no longer among the drafts. */
  private async takeOver(): Promise<boolean> {
    const { draft, saved } = this.state;
    if (draft !== saved || saved.revision === 0) return true;
    const known = await this.findOnServer();
    if (this.state.draft !== saved) return true;
    if (known !== undefined && known.revision > saved.revision) {
      this.files.noteForeign(known.attachmentIds);
      this.store.setState({ draft: known, saved: known });
    }
    return known !== undefined;
  }

  /**
   * The server has another version than the last that it told of. If that is ours, whose answer was lost, this one
   * follows it. Otherwise ours becomes a draft of its own, so that neither takes the other's place.
   */
  private async catchUp(version: MailDraft): Promise<MailDraft> {
    const known = await this.findOnServer();
    const content = known && describeContent(known);
    if (known && content === describeContent(version)) return this.noteSaved(version, known);
    if (known && content && this.unanswered.includes(content)) {
      return this.noteSaved(version, await this.put(version, known.revision));
    }
    const wasSent = known === undefined && (await this.wasSent());
    if (wasSent && version === this.state.saved) {
      this.end("sent elsewhere");
      return version;
    }
    forgetKeptMail(this.accountKey, version);
    const own = { id: createUuidV4(), revision: 0 };
    this.store.setState(({ draft }) => ({ draft: { ...draft, ...own }, saved: { ...version, ...own } }));
    this.unanswered = [];
    this.requestId = createUuidV4();
    await this.saveNow();
    const inOtherDraft = known ? texts.changedElsewhere : texts.deletedElsewhere;
    const failure = new OvertakenDraft(wasSent ? texts.sentElsewhere : inOtherDraft);
    // Also whoever has left the composer by then finds it there.
    this.store.setState({ failure });
    throw failure;
  }

  /** The same request never sends a mail twice. */
  private async sendSaved(draft: MailDraft): Promise<string | undefined> {
    if (this.isGone) return undefined;
    try {
      const { id } = await askTwice(() => mailApi.send(draft, this.requestId));
      return id;
    } catch (failure) {
      if (isRefused(failure, 404, 409)) await this.catchUp(draft);
      if (this.isGone) return undefined;
      throw failure;
    }
  }
}
