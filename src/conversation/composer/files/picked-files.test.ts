import { afterEach, expect, it, vi } from "vitest";
import type { FilePolicy } from "../../../contracts/policies";
import { createTestCore } from "../../../core/test-core";
import { aMessage, createTestComposer } from "../test-composer";
import { addComposerFiles } from "./picked-files";

const file = (name: string, size = 1) => new File([new Uint8Array(size)], name);
const megabyte = 1_048_576;

afterEach(() => vi.unstubAllGlobals());

it.each([
  [[file("a.PNG"), file("b.png", megabyte)], undefined],
  [[file("a.png"), file("b.exe"), file("c.png")], "메시지당 파일은 최대 2개까지 보낼 수 있습니다."],
  [
    [file("b.exe"), file("a.png", megabyte + 1)],
    "업로드 실패 · a.png / 실패 사유: 파일 크기 초과 (최대 1 MB)",
  ],
  [[file("a.png"), file("b.png", 0)], "업로드 실패 · b.png / 실패 사유: 빈 파일은 보낼 수 없습니다."],
  [[file("a.png"), file("b.exe")], "업로드 실패 · b.exe / 실패 사유: 허용되지 않은 파일 형식입니다."],
])("takes all files or none: %#", (files, error) => {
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
  expect(composer.state.error).toBe(error);
  expect(composer.state.content.files.map((picked) => picked.file)).toEqual(error ? [] : files);
});

it("takes no files into an edit", () => {
  const { composer, edit } = createTestComposer();
  edit(aMessage());
  addComposerFiles(composer, [file("a.png")]);
  expect(composer.state.content.files).toEqual([]);
});
