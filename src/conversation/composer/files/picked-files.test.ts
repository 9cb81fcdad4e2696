/*
 * Checks which files addComposerFiles takes under a policy of two files, 1 MB and png only, and
 * which error the composer then shows. The table covers both the checks made at once on name, size
 * and number, and the later one that reads a file's contents. A last test covers the composer
 * during an edit.
 */
import { afterEach, expect, it, vi } from "vitest";
import type { FilePolicy } from "../../../contracts/policies";
import { createTestCore } from "../../../core/test-core";
import { aMessage, createTestComposer } from "../test-composer";
import { addComposerFiles } from "./picked-files";

const file = (name: string, size = 1) => new File([new Uint8Array(size)], name);
/**
 * The size limit is inclusive: exactly this many bytes pass at 1 MB, one more is refused.
 */
const megabyte = 1_048_576;

afterEach(() => vi.unstubAllGlobals());

const refused = (name: string, reason: string) => `업로드 실패 · ${name} / 실패 사유: ${reason}`;
/**
 * Name and size pass the immediate checks, but reading fails, as it does for a folder. Only the
 * asynchronous check can turn it down.
 */
const folder = Object.assign(file("사진.png"), {
  slice: () => ({ arrayBuffer: () => Promise.reject(new Error()) }),
});

// Each row holds the files offered, the names that remain and the error. Three files against a
// limit of two leave none, not the first two.
it.each<[File[], string[], string | undefined]>([
  [[file("a.PNG"), file("b.png", megabyte)], ["a.PNG", "b.png"], undefined],
  [[file("a.png"), file("b.png"), file("c.png")], [], "메시지당 파일은 최대 2개까지 보낼 수 있습니다."],
  [[file("a.png"), file("b.png", megabyte + 1)], ["a.png"], refused("b.png", "파일 크기 초과 (최대 1 MB)")],
  [[file("a.png"), file("b.png", 0)], ["a.png"], refused("b.png", "빈 파일은 보낼 수 없습니다.")],
  [[file("a.png"), file("b.exe")], ["a.png"], refused("b.exe", "허용되지 않은 파일 형식입니다.")],
  [[file("a.png"), folder], ["a.png"], refused("사진.png", "폴더이거나 읽을 수 없는 파일입니다.")],
  [
    [file("b.exe"), folder],
    [],
    `${refused("b.exe", "허용되지 않은 파일 형식입니다.")}\n${refused("사진.png", "폴더이거나 읽을 수 없는 파일입니다.")}`,
  ],
])("takes what can be sent, and says why the rest cannot: %#", async (files, taken, error) => {
  const filePolicy: FilePolicy = {
    maxFilesPerMessage: 2,
    maxFileSizeMb: 1,
    allowedExtensions: ["png"],
    canManage: false,
    adminRole: "workspace_admin",
    updatedAt: null,
  };
  const { composer } = createTestComposer(createTestCore({ filePolicy }));
  addComposerFiles(composer, files);
  // An unreadable file is refused only after a read, so the error has to be awaited. The file is
  // removed before that error is set, which lets the next line check the names directly.
  await vi.waitFor(() => expect(composer.state.error).toBe(error));
  expect(composer.state.content.files.map((picked) => picked.file.name)).toEqual(taken);
});

it("takes no files into an edit", () => {
  const { composer, edit } = createTestComposer();
  edit(aMessage());
  addComposerFiles(composer, [file("a.png")]);
  expect(composer.state.content.files).toEqual([]);
});
