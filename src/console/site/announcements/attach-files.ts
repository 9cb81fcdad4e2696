import { HttpError } from "../../../api/request";
import { isUnanswered } from "../../../api/unanswered";
import { toShownName } from "../../../contracts/fields";
import { Objection } from "../../frame/console-texts";

/**
 * Attaches files one after another. One that is refused stops none of the others, a line that fails stops them all; in the end
 * it fails with the names of those that are missing.
 */
export async function attachFiles(
  files: readonly File[],
  attach: (file: File) => Promise<unknown>,
  describeFailure: (failure: unknown) => string,
): Promise<void> {
  const complaints: string[] = [];
  for (const [index, file] of files.entries()) {
    try {
      await attach(file);
    } catch (failure) {
      const isRefused = failure instanceof HttpError && !isUnanswered(failure);
      const missing = isRefused ? [file] : files.slice(index);
      const names = missing.map(({ name }) => toShownName(name)).join(", ");
      complaints.push(`${names}: ${describeFailure(failure)}`);
      if (!isRefused) break;
    }
  }
  if (complaints.length > 0) throw new Objection(complaints.join(" "));
}
