/*
 * Holds a fixed catalog of models per provider and turns it into the form the console expects.
 * Each model ends up in one of three cases: self-hosted, listed with a price, or without pricing.
 */
import type { AiProvider } from "../../../src/contracts/ai/settings";
import type { ModelCatalog } from "../../../src/contracts/console/ai";

/** Prices in dollars per million tokens; some models have none that is public. */
type Offer = readonly [id: string, name: string, price?: readonly [input: number, output: number]];

/**
 * The provider for self-hosted models is excluded because it has no price list. Any other provider
 * added to AiProvider must get an entry here before the code compiles.
 */
const priceLists: Record<Exclude<AiProvider, "openai_compatible">, string> = {
  openai: "https://openai.example/pricing",
  anthropic: "https://anthropic.example/pricing",
  gemini: "https://gemini.example/pricing",
  deepseek: "https://deepseek.example/pricing",
};

/**
 * Leaving out the third element is how an offer says that it has no price.
 */
const offers: Record<AiProvider, readonly Offer[]> = {
  openai: [
    ["gpt-5.6-luna", "GPT-5.6 Luna", [0.25, 2]],
    ["gpt-5.6", "GPT-5.6", [1.25, 10]],
    ["gpt-5.6-pro", "GPT-5.6 Pro", [15, 120]],
    ["gpt-5.10-preview", "GPT-5.10 Preview"],
  ],
  anthropic: [
    ["claude-sonnet-5", "Claude Sonnet 5", [3, 15]],
    ["claude-haiku-5", "Claude Haiku 5", [1, 5]],
  ],
  gemini: [
    ["gemini-3.7-flash", "Gemini 3.7 Flash", [0.075, 0.3]],
    ["gemini-3.7-pro", "Gemini 3.7 Pro", [1.25, 10]],
  ],
  deepseek: [["deepseek-v4-flash", "deepseek-v4-flash", [0.14, 0.28]]],
  openai_compatible: [
    ["haeon-local", "haeon-local"],
    ["haeon-local-large", "haeon-local-large"],
  ],
};

/** What a provider has to offer. */
export function listModels(provider: AiProvider): ModelCatalog["models"] {
  return offers[provider].map(([id, name, price]) => {
    // This has to come before the price test: self-hosted offers carry no price either and would
    // otherwise lose their pricing kind. It also narrows the provider so that priceLists can be
    // indexed below.
    if (provider === "openai_compatible") return { id, name, pricing: { kind: "self_hosted" } };
    // The pricing field is left out rather than set to zero, so an unknown price cannot be read as
    // free.
    if (!price) return { id, name };
    // A pair of [0.25, 2] becomes input 0.25 and output 2 per 1,000,000 tokens, so 500,000 input
    // tokens would come to 0.125 dollars.
    const [input, output] = price;
    const sourceUrl = priceLists[provider];
    const effectiveAt = "2026-01-01T00:00:00Z";
    return {
      id,
      name,
      pricing: {
        kind: "listed",
        currency: "USD",
        unitTokens: 1_000_000,
        input,
        output,
        sourceUrl,
        effectiveAt,
      },
    };
  });
}
