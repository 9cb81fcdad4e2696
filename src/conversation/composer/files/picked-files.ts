/*
 * Decides which offered files join the unsent message and reports the others in the composer's
 * error. Extension, size and emptiness are checked at once, then the number; files that pass are
 * added immediately and read afterwards, and one that proves unreadable is taken out again. The
 * button and the drop area both come through addComposerFiles, so the rules hold for either way
 * in.
 */
import { toShownName } from "../../../contracts/fields";
import type { FilePolicy } from "../../../contracts/policies";
import { describeRefusedFile } from "../../../core/sending/describe-refused-file";
import { reloadBootstrapSoon } from "../../../core/team/load";
import { countOf } from "../../../language/count-of";
import type { Translate } from "../../../language/translate";
import { isReadable } from "../../../lib/readable-file";
import type { Composer } from "../composer";
import { pickFile } from "../content";
import { isUploadExtensionAllowed } from "./upload-extensions";

export function describeFileLimit(maxFilesPerMessage: number, t: Translate): string {
  return t(
    `메시지당 파일은 최대 ${maxFilesPerMessage}개까지 보낼 수 있습니다.`,
    `You can send up to ${countOf(maxFilesPerMessage, "file")} per message.`,
  );
}

/** Why a file cannot go with a message; undefined when it can. */
function findFileProblem(
  { name, size }: File,
  { maxFileSizeMb, allowedExtensions }: FilePolicy,
  t: Translate,
): string | undefined {
  if (size === 0) return t("빈 파일은 보낼 수 없습니다.");
  // The policy counts in units of 1,048,576 bytes, and a file of exactly the limit passes.
  if (size > maxFileSizeMb * 1_048_576) return `${t("파일 크기 초과")} (${t("최대")} ${maxFileSizeMb} MB)`;
  return isUploadExtensionAllowed(name, allowedExtensions) ? undefined : t("허용되지 않은 파일 형식입니다.");
}

/** Takes the files along with the message, and says of the others why they cannot go. */
export function addComposerFiles(composer: Composer, files: readonly File[]): void {
  const { core, state, t } = composer;
  const { content, editing } = state;
  if (editing || files.length === 0) return;
  composer.box?.focus();
  const { filePolicy } = core.state.team.bootstrap;
  // Keyed by the File object rather than its name, so two files with the same name each keep their
  // own result.
  const problems = new Map(files.map((file) => [file, findFileProblem(file, filePolicy, t)]));
  const taken = files.filter((file) => problems.get(file) === undefined);
  // Files already waiting use up the limit: with 2 allowed and 1 held, there is room for 1.
  const room = filePolicy.maxFilesPerMessage - content.files.length;
  const refusals = files.flatMap((file) => {
    const reason = problems.get(file);
    return reason === undefined ? [] : describeRefusedFile(t, file.name, reason);
  });
  // Only files that passed their own check count here, so a refused one does not use up room.
  if (taken.length > room) refusals.push(describeFileLimit(filePolicy.maxFilesPerMessage, t));
  // Administrators may have changed the rules meanwhile: whoever tries again goes by the newest.
  if (refusals.length > 0) void reloadBootstrapSoon(core);
  // Also clears an earlier error when everything passes.
  composer.patch({ error: refusals.length === 0 ? undefined : refusals.join("\n") });
  // Too many files means none are added, as picking the first few would be an arbitrary choice.
  // With room for 1 and 2 acceptable files, the content stays as it was.
  if (taken.length > room || taken.length === 0) return;
  const picked = taken.map(pickFile);
  composer.change({ files: [...content.files, ...picked] });
  core.speak(`${t("선택한 파일")}: ${taken.map(({ name }) => toShownName(name)).join(", ")}`);
  // Not awaited: the chips appear at once, and each file is dropped by its id if reading it fails.
  for (const { id, file } of picked) void refuseUnreadable(composer, id, file);
}

/** A folder looks like a file until somebody reads it. */
async function refuseUnreadable(composer: Composer, id: string, file: File): Promise<void> {
  if (await isReadable(file)) return;
  removeComposerFile(composer, id);
  // State is read after the wait, so refusals that arrived meanwhile are kept and this one goes on
  // a new line below them.
  const { state, t } = composer;
  const refusal = describeRefusedFile(t, file.name, t("폴더이거나 읽을 수 없는 파일입니다."));
  // It may be one of several.
  composer.patch({ error: state.error ? `${state.error}\n${refusal}` : refusal });
}

export function removeComposerFile(composer: Composer, id: string): void {
  // An id that is no longer there removes nothing, so a late refusal of a file already taken out
  // by hand does no harm to the others.
  composer.change({ files: composer.state.content.files.filter((picked) => picked.id !== id) });
}
