import type { PostTarget } from "../../core/team/posting-rights";
import { isNamed } from "../../lib/find-meant";
import { type Language, localeOf } from "../../lib/locale";

/** Whoever has more conversations finds the others by name. */
export const mostTargets = 100;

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
    .slice(0, mostTargets);
}

/**
 * Where Enter sends the message: to the only conversation that the query names or finds. Between several the person has to
 * choose, as what has been sent is read at once.
 */
export function findMeantTarget(found: readonly PostTarget[], query: string): PostTarget | undefined {
  const open = found.filter(({ canPost }) => canPost);
  const named = open.filter(({ displayName }) => isNamed(displayName, query));
  const [meant, ...others] = named.length > 0 ? named : open;
  return others.length === 0 ? meant : undefined;
}
