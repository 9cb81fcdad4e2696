import * as z from "zod/mini";
import type { StoreApi } from "zustand/vanilla";
import { mailApi } from "../../api/mail";
import { toShownName } from "../../contracts/fields";
import { type MailDraft, maxMailAttachments } from "../../contracts/mail";
import type { KnownText } from "../../language/texts";
import { Line } from "../../lib/line";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import { createUuidV4 } from "../../lib/uuid";

const largestFile = 18_000_000;
const tooLarge: KnownText = "첨부파일은 인코딩을 포함한 전송 한도를 위해 파일당 18 MB 이하여야 합니다.";
const tooManyFiles = "첨부파일은 최대 20개까지 추가할 수 있습니다." satisfies KnownText &
  `${string}${typeof maxMailAttachments}개${string}`;

const namesKey = "pellora:mail-files";

/** The names of the files that were attached in this tab, also before its page was loaded anew; the server does not tell them. */
const fileNames = new Map(
  z.array(z.tuple([z.string(), z.string()])).safeParse(parseJson(readStorageItem("tab", namesKey))).data,
);

function noteFileName(id: string, name: string): void {
  fileNames.set(id, name);
  writeStorageItem("tab", namesKey, JSON.stringify([...fileNames]));
}

/** A file on its way, or one that could not be attached. */
export interface MailUpload {
  readonly id: string;
  readonly name: string;
  readonly failure?: unknown;
}

interface FileState {
  draft: MailDraft;
  uploads: readonly MailUpload[];
}

/** The files of one mail, whose state says which are attached and which are on their way. */
export class MailFiles {
  private readonly line = new Line();
  /** Those that could not be attached, as far as the person has been told when they were done with the mail. */
  private readonly missed = new Set<string>();

  /** `foreign` are the files that were attached on another page or device, by their numbers. */
  constructor(
    private readonly store: Pick<StoreApi<FileState>, "getState"> & {
      setState(change: (state: FileState) => Pick<FileState, "uploads">): void;
    },
    private readonly changeAttached: (attachmentIds: string[]) => void,
    private foreign: readonly string[],
  ) {}

  get areOnTheirWay(): boolean {
    return this.store.getState().uploads.some(({ failure }) => failure === undefined);
  }

  /** Attaches the files one after another, while the mail can be written on. Those that cannot be say why. */
  attach(files: readonly File[]): void {
    for (const file of files) {
      const upload = { id: createUuidV4(), name: toShownName(file.name) };
      // Whoever chooses a file anew has seen that it was missing.
      const isAnew = ({ name, failure }: MailUpload) => failure !== undefined && name === upload.name;
      this.store.setState(({ uploads }) => ({
        uploads: [...uploads.filter((one) => !isAnew(one)), upload],
      }));
      void this.line.add(async () => {
        const failure = await this.upload(file).catch((reason: unknown) => reason);
        const left = failure === undefined ? [] : [{ ...upload, failure }];
        this.store.setState(({ uploads }) => ({
          uploads: uploads.flatMap((one) => (one === upload ? left : [one])),
        }));
      });
    }
  }

  /** Waits for all that are on their way, whatever becomes of them. */
  arrive(): Promise<void> {
    return this.line.add(async () => {});
  }

  /** A file's name, or its number where it was attached in another tab. */
  findName(id: string): string | number {
    return fileNames.get(id) ?? this.foreign.indexOf(id) + 1;
  }

  noteForeign(ids: readonly string[]): void {
    this.foreign = [...new Set([...this.foreign, ...ids])];
  }

  /** Takes a file that could not be attached from the list. */
  forget(upload: MailUpload): void {
    this.store.setState(({ uploads }) => ({ uploads: uploads.filter((one) => one !== upload) }));
  }

  /**
   * Whether files are missing of which the person has yet to be told, which is done once for each: beside a phone's keyboard
   * the file's own failure is out of sight.
   */
  noteMissed(): boolean {
    const isNews = ({ id, failure }: MailUpload) => failure !== undefined && !this.missed.has(id);
    const news = this.store.getState().uploads.filter(isNews);
    for (const { id } of news) this.missed.add(id);
    return news.length > 0;
  }

  private async upload(file: File): Promise<void> {
    if (file.size > largestFile) throw new Error(tooLarge);
    const { accountId, attachmentIds } = this.store.getState().draft;
    if (attachmentIds.length >= maxMailAttachments) throw new Error(tooManyFiles);
    const { id, name } = await mailApi.upload(accountId, file);
    noteFileName(id, name);
    this.changeAttached([...this.store.getState().draft.attachmentIds, id]);
  }
}
