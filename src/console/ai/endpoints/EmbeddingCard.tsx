/*
 * Draws the part of the AI settings form that chooses which model turns documents into vectors. It
 * keeps no state of its own: values come from the draft, and changes go back through onEdit as
 * partial edits. Comparing the draft with the stored settings decides whether the stored key still
 * counts, which in turn sets the placeholder, the help text and the row for deleting it. The
 * connection test is only passed through to EndpointTest, and its button stays disabled until the
 * draft holds enough to try.
 */
import {
  type EmbeddingProvider,
  type LocalAiAdminSettings,
  maxApiKeyLength,
  maxEmbeddingModelIdLength,
} from "../../../contracts/console/ai";
import { maxAddressLength } from "../../../contracts/fields";
import { useTranslate } from "../../../language/useTranslate";
import { CheckRow } from "../../../ui/CheckRow";
import { ChoiceCards } from "../../../ui/ChoiceCards";
import { SwitchRow } from "../../../ui/SwitchRow";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { SecretField } from "../../frame/SecretField";
import type { AiSettingsDraft } from "../ai-draft";
import { EndpointTest } from "./EndpointTest";
import { defaultsOf, embeddingProviders, localModelServer } from "./providers";

/**
 * The test props are taken from EndpointTest's own parameters, so a change of their shape there
 * reaches this card without a second declaration.
 */
interface EmbeddingCardProps extends Pick<Parameters<typeof EndpointTest>[0], "test" | "onTest"> {
  /**
   * Of the API key the card reads only whether one is configured and where it comes from, not its
   * value.
   */
  stored: LocalAiAdminSettings;
  draft: AiSettingsDraft;
  /**
   * Gets only the fields that change, so the caller has to merge them into the draft and not
   * replace it.
   */
  onEdit: (change: Partial<AiSettingsDraft>) => void;
}

/** Whose model makes documents searchable by their meaning. */
export function EmbeddingCard({ stored, draft, onEdit, test, onTest }: EmbeddingCardProps) {
  const t = useTranslate();
  // Decides whether the address field is shown and required, and whether the key is worded as
  // optional.
  const isLocal = draft.documentEmbeddingProvider === "openai_compatible";
  // A stored key belongs to the provider it was stored with, so it stops counting as soon as the
  // draft names another one.
  const isStoredProvider = draft.documentEmbeddingProvider === stored.documentEmbeddingProvider;
  const isCleared = draft.clearDocumentEmbeddingApiKey;
  // With a key stored for "openai", this is true at first, false once the draft moves to "gemini"
  // or the delete row is ticked, and true again after returning to "openai" through choose.
  const hasStoredKey = isStoredProvider && stored.documentEmbeddingApiKeyConfigured && !isCleared;

  // Sends the provider and the fields that depend on it in one edit, so that no draft pairs one
  // provider with another's model or address. With "openai" stored, choosing "gemini" sets
  // "gemini-embedding-001", no address, an empty key and the clear flag. Choosing "openai" again
  // restores the stored model and address and drops the flag. A key typed for the former provider
  // is discarded either way.
  const choose = (provider: EmbeddingProvider) => {
    // Compares the provider just picked. isStoredProvider can't be used here, because it was
    // worked out from the draft before this choice.
    const isStored = provider === stored.documentEmbeddingProvider;
    const { modelId, baseUrl } = defaultsOf(embeddingProviders, provider);
    onEdit({
      documentEmbeddingProvider: provider,
      // Whoever only looked at another provider finds all as it is stored again.
      documentEmbeddingModelId: isStored ? stored.documentEmbeddingModelId : modelId,
      documentEmbeddingBaseUrl: isStored ? stored.documentEmbeddingBaseUrl : baseUrl,
      documentEmbeddingApiKey: "",
      clearDocumentEmbeddingApiKey: !isStored,
    });
  };

  const describeKey = () => {
    // Comes before the question of a local server, so that a self-hosted provider with a stored
    // key reads that the key is kept, not that the field may stay blank.
    if (hasStoredKey) return t("기존 임베딩 키를 유지합니다. 새 값을 입력하면 암호화해 교체합니다.");
    return t(
      isLocal
        ? "인증이 없는 사내 임베딩 서버라면 비워둘 수 있습니다."
        : "임베딩 제공자의 API 키를 입력하세요.",
    );
  };

  // The key field and the delete row exclude each other: typing a key takes the clear flag off,
  // and toggling the row empties the typed key, so a draft doesn't ask for a new key and a
  // deletion at once. The row appears only for a key whose source is "database". For the test,
  // embedding has to be on and the model name filled in, and a self-hosted server needs its
  // address too. All are trimmed first, so spaces alone count as empty.
  return (
    <ConsoleCard
      title={t("문서 임베딩")}
      description={t(
        "답변 생성 제공자와 독립적으로 문서를 벡터화합니다. DeepSeek를 사용해도 자체 호스팅 임베딩과 OpenSearch 하이브리드 검색을 함께 사용할 수 있습니다.",
      )}
    >
      <SwitchRow
        title={t("문서 임베딩")}
        state={t(draft.documentEmbeddingEnabled ? "활성화" : "비활성화")}
        checked={draft.documentEmbeddingEnabled}
        onChange={(documentEmbeddingEnabled) => onEdit({ documentEmbeddingEnabled })}
      />
      <ChoiceCards
        label={t("문서 임베딩 제공자")}
        choices={embeddingProviders.map(({ value, title, description }) => ({
          value,
          title: t(title),
          description: t(description),
        }))}
        value={draft.documentEmbeddingProvider}
        onChange={choose}
      />
      {isLocal && (
        <TextField
          type="url"
          label={t("임베딩 서버 주소")}
          maxLength={maxAddressLength}
          placeholder={localModelServer}
          help={t("서버 origin 또는 /v1 주소를 입력합니다. /embeddings 경로는 자동 구성됩니다.")}
          value={draft.documentEmbeddingBaseUrl ?? ""}
          onChange={(documentEmbeddingBaseUrl) => onEdit({ documentEmbeddingBaseUrl })}
        />
      )}
      <SecretField
        label={t(isLocal ? "임베딩 API 키(선택)" : "임베딩 API 키")}
        maxLength={maxApiKeyLength}
        placeholder={t(hasStoredKey ? "저장된 키 유지" : "API 키 입력")}
        help={describeKey()}
        value={draft.documentEmbeddingApiKey}
        onChange={(key) =>
          onEdit({ documentEmbeddingApiKey: key, clearDocumentEmbeddingApiKey: !key && isCleared })
        }
      />
      {isStoredProvider && stored.documentEmbeddingApiKeySource === "database" && (
        <CheckRow
          title={t("저장된 임베딩 API 키 삭제")}
          checked={isCleared}
          onToggle={() => onEdit({ documentEmbeddingApiKey: "", clearDocumentEmbeddingApiKey: !isCleared })}
        />
      )}
      <TextField
        label={t("임베딩 모델")}
        maxLength={maxEmbeddingModelIdLength}
        help={t(
          "검색 벡터는 512차원으로 정규화됩니다. 제공자나 모델 변경 시 기존 문서는 백그라운드에서 한 번만 순차 재색인됩니다.",
        )}
        value={draft.documentEmbeddingModelId}
        onChange={(documentEmbeddingModelId) => onEdit({ documentEmbeddingModelId })}
      />
      <EndpointTest
        test={test}
        texts={{
          start: "임베딩 연결 시험",
          running: "임베딩 시험 중…",
          passed: "임베딩 연결됨",
          refused: "임베딩 연결 실패",
          failed: "임베딩 연결 시험에 실패했습니다.",
        }}
        detail={t(" · 512차원", " · 512 dimensions")}
        disabled={
          !draft.documentEmbeddingEnabled ||
          !draft.documentEmbeddingModelId.trim() ||
          (isLocal && !draft.documentEmbeddingBaseUrl?.trim())
        }
        onTest={onTest}
      />
    </ConsoleCard>
  );
}
