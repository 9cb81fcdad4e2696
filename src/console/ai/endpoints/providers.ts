/*
 * Holds the providers that can be chosen for answers and for embeddings, with the texts of their
 * cards and the model each one begins with. defaultsOf reads either table and adds the server
 * address, so that a change of provider can set model and address together. Titles and
 * descriptions are typed as known texts and are translated only where they are shown.
 */
import type { AiProvider } from "../../../contracts/ai/settings";
import type { EmbeddingProvider } from "../../../contracts/console/ai";
import type { KnownText } from "../../../language/texts";

/** Where a model server on the same machine listens, unless somebody has moved it. */
export const localModelServer = "http://127.0.0.1:11434";

/**
 * The type parameter ties each table to its own set of providers, so a provider that has no place
 * among the embedding ones can't slip into that table.
 */
interface ProviderChoice<Provider> {
  value: Provider;
  title: KnownText;
  description: KnownText;
  /** The model that is set when the provider is chosen. */
  modelId: string;
}

/**
 * The self-hosted entry has an empty model id, as its models depend on what the server has
 * installed. An empty id adds no option in mergeAiModelOptions, so the administrator has to pick
 * or type one.
 */
export const aiProviders: readonly ProviderChoice<AiProvider>[] = [
  {
    value: "openai",
    title: "OpenAI",
    description: "Responses API와 계정의 모델 목록을 사용합니다.",
    modelId: "gpt-5.6-luna",
  },
  {
    value: "anthropic",
    title: "Claude",
    description: "Anthropic Messages API를 사용합니다.",
    modelId: "claude-sonnet-5",
  },
  {
    value: "gemini",
    title: "Gemini",
    description: "Google Gemini generateContent API를 사용합니다.",
    modelId: "gemini-3.7-flash",
  },
  {
    value: "deepseek",
    title: "DeepSeek",
    description: "DeepSeek의 OpenAI 호환 Chat Completions API를 사용합니다.",
    modelId: "deepseek-v4-flash",
  },
  {
    value: "openai_compatible",
    title: "로컬 LLM",
    description: "Ollama, LM Studio, vLLM의 OpenAI 호환 API를 사용합니다.",
    modelId: "",
  },
];

/**
 * EmbeddingCard shows the choices in this order. The compiler checks the entries but not that each
 * provider has one: a provider without an entry would get no card, and an empty model from
 * defaultsOf. Unlike the table above, the self-hosted entry names a model to begin with.
 */
export const embeddingProviders: readonly ProviderChoice<EmbeddingProvider>[] = [
  {
    value: "openai",
    title: "OpenAI",
    description: "OpenAI Embeddings API를 사용합니다.",
    modelId: "text-embedding-3-small",
  },
  {
    value: "gemini",
    title: "Gemini",
    description: "Google Gemini 임베딩 API를 사용합니다.",
    modelId: "gemini-embedding-001",
  },
  {
    value: "openai_compatible",
    title: "자체 호스팅",
    description: "OpenAI 호환 /v1/embeddings 서버를 사용합니다.",
    modelId: "nomic-embed-text",
  },
];

/** What a provider begins with. */
export function defaultsOf<Provider extends string>(
  providers: readonly ProviderChoice<Provider>[],
  provider: Provider,
) {
  // With the embedding table, "gemini" gives "gemini-embedding-001" and no address, while
  // "openai_compatible" gives "nomic-embed-text" and the local address. The address is null for
  // the other providers, since only a self-hosted server is reached at an address that the
  // administrator enters. A provider that isn't in the table gets an empty model id instead of an
  // error.
  return {
    modelId: providers.find(({ value }) => value === provider)?.modelId ?? "",
    baseUrl: provider === "openai_compatible" ? localModelServer : null,
  };
}
