/*
 * Checks how attachFiles goes on when the second of three files fails: a refusal names that file
 * and leaves two attached, whereas a lost connection ends the run, names the last two and leaves
 * one.
 */
import { expect, test } from "vitest";
import { HttpError } from "../../../api/request";
import { attachFiles } from "./attach-files";

const files = ["약도.pdf", "영상.mp4", "일정.txt"].map((name) => new File(["자료"], name));

test.each([
  ["refused", new HttpError(413, "FILE_TOO_LARGE", "너무 큽니다."), "영상.mp4: 너무 큽니다.", 2],
  ["lost with the line", new TypeError("끊겼습니다."), "영상.mp4, 일정.txt: 끊겼습니다.", 1],
])("a file that is %s is named, with all that are missing", async (_, failure, complaint, count) => {
  const attached: File[] = [];
  const attach = async (file: File) => {
    if (file === files[1]) throw failure;
    attached.push(file);
  };
  await expect(attachFiles(files, attach, (error) => (error as Error).message)).rejects.toThrow(complaint);
  expect(attached).toHaveLength(count);
});
