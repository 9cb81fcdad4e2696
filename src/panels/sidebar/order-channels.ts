import type { Channel } from "../../contracts/conversations";
import { type Language, localeOf } from "../../lib/locale";

const byName = {
  ko: new Intl.Collator(localeOf("ko")),
  en: new Intl.Collator(localeOf("en")),
} satisfies Record<Language, Intl.Collator>;

/** The channels as the person wants them listed: favourites first, then by name or by the latest activity. */
export function orderChannels(
  channels: readonly Channel[],
  sort: "default" | "alphabetical",
  language: Language,
): Channel[] {
  const collator = byName[language];
  return channels
    .map((channel) => ({
      channel,
      time: sort === "default" && channel.lastActivityAt ? Date.parse(channel.lastActivityAt) : 0,
    }))
    .sort(
      (a, b) =>
        Number(b.channel.favorite) - Number(a.channel.favorite) ||
        b.time - a.time ||
        collator.compare(a.channel.displayName, b.channel.displayName),
    )
    .map(({ channel }) => channel);
}
