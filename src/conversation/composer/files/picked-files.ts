import type { FilePolicy } from "../../../contracts/policies";
import { countOf } from "../../../language/count-of";
import type { Translate } from "../../../language/translate";
import type { Composer } from "../composer";
import { pickFile } from "../content";
import { isUploadExtensionAllowed } from "./upload-extensions";

export function describeFileLimit(maxFilesPerMessage: number, t: Translate): string {
  return t(
    `메시지당 파일은 최대 ${maxFilesPerMessage}개까지 보낼 수 있습니다.`,
    `You can send up to ${countOf(maxFilesPerMessage, "file")} per message.`,
  );
}

/** Why these files cannot go with a message that has some already; undefined when they can. */
function findFileProblem(
  files: readonly File[],
  pickedCount: number,
  { maxFilesPerMessage, maxFileSizeMb, allowedExtensions }: FilePolicy,
  t: Translate,
): string | undefined {
  if (pickedCount + files.length > maxFilesPerMessage) {
    return describeFileLimit(maxFilesPerMessage, t);
  }
  const refuse = ({ name }: File, reason: string) =>
    `${t("업로드 실패")} · ${name} / ${t("실패 사유")}: ${reason}`;
  const empty = files.find(({ size }) => size === 0);
  if (empty) return refuse(empty, t("빈 파일은 보낼 수 없습니다."));
  const tooLarge = files.find(({ size }) => size > maxFileSizeMb * 1_048_576);
  if (tooLarge) {
    return refuse(tooLarge, `${t("파일 크기 초과")} (${t("최대")} ${maxFileSizeMb} MB)`);
  }
  const notAllowed = files.find(({ name }) => !isUploadExtensionAllowed(name, allowedExtensions));
  return notAllowed && refuse(notAllowed, t("허용되지 않은 파일 형식입니다."));
}

/** Takes all of the files along with the message, or none and says why. */
export function addComposerFiles(composer: Composer, files: readonly File[]): void {
  const { core, state, t } = composer;
  const { content, editing } = state;
  if (editing || files.length === 0) return;
  composer.box?.focus();
  const { filePolicy } = core.state.team.bootstrap;
  const error = findFileProblem(files, content.files.length, filePolicy, t);
  composer.patch({ error });
  if (error !== undefined) return;
  composer.change({ files: [...content.files, ...files.map(pickFile)] });
}

export function removeComposerFile(composer: Composer, id: string): void {
  composer.change({ files: composer.state.content.files.filter((picked) => picked.id !== id) });
}
