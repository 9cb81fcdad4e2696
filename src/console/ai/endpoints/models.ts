/*
 * Turns a provider's model list into sorted options and words their prices. Merging comes first
 * and makes sure that the model already set is among the options; the labels then put name, id and
 * price into one line. Nothing is kept between calls, and the lists passed in are left as they
 * are.
 */
import type { AiProvider } from "../../../contracts/ai/settings";
import type { ModelCatalog, ModelPricing } from "../../../contracts/console/ai";
import type { Translate } from "../../../language/translate";

type Model = ModelCatalog["models"][number];

/**
 * Compares runs of digits as numbers, so "model-9" comes before "model-10".
 */
const byNumber = new Intl.Collator(undefined, { numeric: true });

/** The models to choose from: those of the provider, and the one that is set already. */
export function mergeAiModelOptions(
  listed: readonly Model[],
  typedId: string,
  provider: AiProvider,
): readonly Model[] {
  // Makes each id unique: of two entries with the same id the later one wins.
  const models = new Map(listed.map((model) => [model.id, model]));
  const id = typedId.trim();
  // A listed model keeps the name and price from the provider, and an empty id adds nothing.
  if (id && !models.has(id)) {
    // The id has to serve as the name too. Only a self-hosted model is known to have no token
    // price; for other providers the price stays absent and reads as not published.
    models.set(id, {
      id,
      name: id,
      ...(provider === "openai_compatible" && { pricing: { kind: "self_hosted" } }),
    });
  }
  // Sorts a new array by name, not by id, so the order follows what people read.
  return [...models.values()].sort((one, other) => byNumber.compare(one.name, other.name));
}

/**
 * Up to four decimals and no padding: 0.075 stays "0.075", 15 stays "15", and 0.00004 becomes "0".
 * The format is the same in both languages.
 */
const dollars = new Intl.NumberFormat("en-US", { maximumFractionDigits: 4 });

function formatUsdAmount(amount: number): string {
  return `$${dollars.format(amount)}`;
}

/**
 * A missing price and a self-hosted one are dealt with first, because only the remaining kind has
 * amounts to format.
 */
export function formatAiModelPricing(t: Translate, pricing: ModelPricing | null | undefined): string {
  if (!pricing) return t("공개 요금 정보 없음");
  if (pricing.kind === "self_hosted") return t("자체 호스팅 · API 토큰 요금 없음");
  const input = formatUsdAmount(pricing.input);
  const output = formatUsdAmount(pricing.output);
  // The unit is fixed in the text, so the amounts must already be dollars per million tokens.
  return t(`입력 ${input} · 출력 ${output} / 100만 토큰`, `Input ${input} · output ${output} / 1M tokens`);
}

/**
 * A model named "Flash" with the id "flash" reads "Flash (flash)"; where both are equal the id
 * stands once.
 */
export function formatAiModelOption(t: Translate, { id, name, pricing }: Model): string {
  const model = name === id ? id : `${name} (${id})`;
  return `${model} · ${formatAiModelPricing(t, pricing)}`;
}
