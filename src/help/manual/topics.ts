import * as z from "zod/mini";

const Topic = z.object({
  number: z.int(),
  title: z.string(),
  summary: z.string(),
  section: z.string(),
  /** Where one begins, if not where all of its range do. */
  path: z.optional(z.string()),
  /** The name of its picture. */
  screen: z.string(),
});
export type Topic = z.infer<typeof Topic>;

const Catalogue = z.object({ topics: z.array(Topic).check(z.minLength(1)) });

/** The topics of the full manual, in their order. */
export async function loadTopics(): Promise<Topic[]> {
  try {
    const response = await fetch("/manual/catalog.json", { credentials: "same-origin" });
    if (!response.ok) throw new Error(`The catalogue was answered with ${response.status}`);
    return Catalogue.parse(await response.json()).topics;
  } catch (cause) {
    throw new Error("전체 설명서를 불러오지 못했습니다.", { cause });
  }
}

/** Where the picture of a screen stands. */
export function pictureOf(screen: string): string {
  return `/manual/screens/${screen}.jpg`;
}
