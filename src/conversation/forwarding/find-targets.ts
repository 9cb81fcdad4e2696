import type { PostTarget } from "../../core/team/posting-rights";
import { type Language, localeOf } from "../../lib/locale";

const limit = 100;

/** The conversations whose name fits, those first where the person may write. */
export function findTargets(targets: readonly PostTarget[], query: string, language: Language): PostTarget[] {
  const wanted = query.trim().toLowerCase();
  const collator = new Intl.Collator(localeOf(language));
  return targets
    .filter(({ displayName }) => displayName.toLowerCase().includes(wanted))
    .sort(
      (one, other) =>
        Number(other.canPost) - Number(one.canPost) || collator.compare(one.displayName, other.displayName),
    )
    .slice(0, limit);
}
