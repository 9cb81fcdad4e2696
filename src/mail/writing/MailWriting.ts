import { createStore } from "zustand/vanilla";
import { mailApi } from "../../api/mail";
import { HttpError } from "../../api/request";
import type { MailDraft } from "../../contracts/mail";
import type { KnownText } from "../../language/texts";
import { createUuidV4 } from "../../lib/uuid";

const autosaveAfterMs = 900;
const largestFile = 18_000_000;
const mostFiles = 20;

const texts = {
  saved: "초안 저장됨",
  waiting: "저장 대기 중…",
  notSaved: "초안을 저장하지 못했습니다",
  queued: "전송 대기함에 등록했습니다.",
  tooLarge: "첨부파일은 인코딩을 포함한 전송 한도를 위해 파일당 18 MB 이하여야 합니다.",
  tooMany: "첨부파일은 최대 20개까지 추가할 수 있습니다.",
  changedElsewhere:
    "다른 곳에서 이 초안을 바꾸었거나 이미 보냈습니다. 여기에 쓴 내용은 새 초안으로 따로 저장했습니다.",
} as const satisfies Record<string, KnownText>;

type Content = Partial<Pick<MailDraft, "accountId" | "to" | "cc" | "subject" | "text" | "attachmentIds">>;

interface WritingState {
  /** The newest version. Every change makes another one, so versions are told apart by identity. */
  draft: MailDraft;
  /** The version that the server has, or the one to begin with. */
  saved: MailDraft;
  /** Closing, sending, deleting or attaching: nothing can be changed meanwhile. */
  busy: boolean;
  status: KnownText | undefined;
  /** Set once the composer can go; a closed mail may be opened again. */
  end: "closed" | "sent" | "deleted" | undefined;
  failure: unknown;
  /** The names of the files that were attached here, by their ids. */
  fileNames: ReadonlyMap<string, string>;
}

/** Tells whether two drafts say the same. The server takes the blanks around a subject away. */
function describeContent({ accountId, to, cc, subject, text, attachmentIds }: MailDraft): string {
  const listEmails = (recipients: MailDraft["to"]) => recipients.map(({ email }) => email);
  return JSON.stringify([accountId, listEmails(to), listEmails(cc), subject.trim(), text, attachmentIds]);
}

/**
 * One mail from its first word until it is sent or deleted. It outlives its composer: what the server has not taken
 * stays here, and whoever goes on writing continues the same row of saves.
 */
export class MailWriting {
  readonly store;
  /** The save under way or the last one: they go one by one, each with the revision that the last one brought. */
  private saving: Promise<MailDraft>;
  /** The versions that may have reached the server although their saves failed. */
  private unanswered: MailDraft[] = [];
  private requestId = createUuidV4();
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(draft: MailDraft) {
    this.saving = Promise.resolve(draft);
    this.store = createStore<WritingState>(() => ({
      draft,
      saved: draft,
      busy: false,
      status: draft.revision > 0 ? texts.saved : undefined,
      end: undefined,
      failure: undefined,
      fileNames: new Map(),
    }));
  }

  get state(): WritingState {
    return this.store.getState();
  }

  get isGone(): boolean {
    return this.state.end === "sent" || this.state.end === "deleted";
  }

  /** Whether something would be lost with the page. */
  get isUnsaved(): boolean {
    return !this.isGone && this.state.draft !== this.state.saved;
  }

  change(content: Content): void {
    this.store.setState(({ draft }) => ({
      draft: { ...draft, ...content },
      status: texts.waiting,
      failure: undefined,
    }));
    this.saveSoon();
  }

  /** Saves the newest version after all saves before it. */
  save(): Promise<MailDraft> {
    clearTimeout(this.timer);
    const before = this.saving;
    this.saving = before.catch(() => undefined).then(() => this.saveNow());
    return this.saving;
  }

  /** Goes on with what an earlier composer has left. */
  resume(): void {
    if (this.state.end === "closed") this.store.setState({ end: undefined });
    this.store.setState({ failure: undefined });
    if (this.isUnsaved) this.saveSoon();
  }

  /** Saves what is left when the composer goes; a failure keeps it here. */
  async leave(): Promise<void> {
    if (this.isUnsaved && !this.state.busy) await this.save().catch(() => {});
  }

  /** Ends the composer once all is saved. A failure of this and of all that follows shows in it. */
  close(): Promise<void> {
    return this.whileBusy(async () => {
      await this.save();
      this.store.setState({ end: "closed" });
    });
  }

  send(): Promise<void> {
    return this.whileBusy(async () => {
      const draft = await this.save();
      await mailApi.send(draft, this.requestId);
      this.store.setState({ status: texts.queued, end: "sent" });
    });
  }

  delete(): Promise<void> {
    return this.whileBusy(async () => {
      // A save that came after it would bring the draft back.
      await this.saving.catch(() => {});
      await mailApi.deleteDraft(this.state.draft.id);
      this.store.setState({ end: "deleted" });
    });
  }

  /** Attaches the files one after another, up to the first that cannot be. */
  attach(files: readonly File[]): Promise<void> {
    return this.whileBusy(async () => {
      for (const file of files) {
        const { accountId, attachmentIds } = this.state.draft;
        if (file.size > largestFile) throw new Error(texts.tooLarge);
        if (attachmentIds.length >= mostFiles) throw new Error(texts.tooMany);
        const { id, name } = await mailApi.upload(accountId, file);
        this.store.setState(({ fileNames }) => ({ fileNames: new Map(fileNames).set(id, name) }));
        this.change({ attachmentIds: [...attachmentIds, id] });
      }
    });
  }

  private async whileBusy(task: () => Promise<void>): Promise<void> {
    if (this.state.busy || this.state.end) return;
    this.store.setState({ busy: true, failure: undefined });
    try {
      await task();
    } catch (failure) {
      this.store.setState({ failure });
    } finally {
      this.store.setState({ busy: false });
      if (this.isUnsaved) this.saveSoon();
    }
  }

  private saveSoon(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      // Whatever keeps it busy saves by itself or has this begin anew.
      if (this.state.busy || !this.isUnsaved) return;
      this.save().catch((failure) => {
        this.store.setState({ failure, status: this.isUnsaved ? texts.notSaved : texts.saved });
      });
    }, autosaveAfterMs);
  }

  private async saveNow(): Promise<MailDraft> {
    const { draft, saved } = this.state;
    if (this.isGone || (draft === saved && draft.revision > 0)) return draft;
    const answer = await this.put({ ...draft, revision: saved.revision });
    this.noteSaved(draft, answer);
    if (answer.id !== draft.id) throw new Error(texts.changedElsewhere);
    return this.state.saved;
  }

  /** Takes only these from the answer: the words stay as they were typed, with a blank at their end. */
  private noteSaved(version: MailDraft, { id, revision, updatedAt }: MailDraft): void {
    const saved = { ...version, id, revision, updatedAt };
    const { draft } = this.state;
    if (draft === version) this.store.setState({ draft: saved, saved, status: texts.saved });
    else this.store.setState({ draft: { ...draft, id, revision }, saved });
  }

  private async put(draft: MailDraft): Promise<MailDraft> {
    const { updatedAt: _, ...content } = draft;
    try {
      const answer = await mailApi.saveDraft(content);
      this.unanswered = [];
      return answer;
    } catch (failure) {
      if (failure instanceof HttpError && failure.status === 409) return this.catchUp(draft);
      this.unanswered.push(draft);
      throw failure;
    }
  }

  /**
   * The server has another version than the last that it told of. If that is ours, whose answer was lost, the next one
   * follows it. Otherwise ours becomes a draft of its own, so that neither takes the other's place.
   */
  private async catchUp(draft: MailDraft): Promise<MailDraft> {
    const { drafts } = await mailApi.drafts();
    const known = drafts.find(({ id }) => id === draft.id);
    const isOurs = known && this.unanswered.some((one) => describeContent(one) === describeContent(known));
    this.unanswered = [];
    if (isOurs) return this.put({ ...draft, revision: known.revision });
    const copy = await this.put({ ...draft, id: createUuidV4(), revision: 0 });
    this.requestId = createUuidV4();
    return copy;
  }
}
