/*
 * Lets an administrator choose the provider, address, key and model for answers, and try the
 * connection before saving. It holds no state: what is shown follows from comparing the draft with
 * the stored settings, and changes leave through onEdit. Changing the provider or the address also
 * calls onServerChange, since the listed models belong to the server that was asked.
 */
import type { AiProvider } from "../../../contracts/ai/settings";
import { type LocalAiAdminSettings, maxApiKeyLength } from "../../../contracts/console/ai";
import { maxAddressLength } from "../../../contracts/fields";
import { useTranslate } from "../../../language/useTranslate";
import { CheckRow } from "../../../ui/CheckRow";
import { ChoiceCards } from "../../../ui/ChoiceCards";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { SecretField } from "../../frame/SecretField";
import type { AiSettingsDraft } from "../ai-draft";
import { EndpointTest } from "./EndpointTest";
import { ModelField } from "./ModelField";
import { aiProviders, defaultsOf, localModelServer } from "./providers";

/**
 * Taken from the props of ModelField and EndpointTest, so that what this card passes on keeps
 * fitting them.
 */
type Models = Pick<Parameters<typeof ModelField>[0], "models" | "onRefresh">;
type Test = Pick<Parameters<typeof EndpointTest>[0], "test" | "onTest">;

interface AnswerProviderCardProps extends Models, Test {
  stored: LocalAiAdminSettings;
  draft: AiSettingsDraft;
  isChanged: boolean;
  onEdit: (change: Partial<AiSettingsDraft>) => void;
  /** What another server has listed means nothing for this one. */
  onServerChange: () => void;
}

/** Whose model writes the answers, and how the server reaches it. */
export function AnswerProviderCard({
  stored,
  draft,
  isChanged,
  onEdit,
  onServerChange,
  models,
  onRefresh,
  test,
  onTest,
}: AnswerProviderCardProps) {
  const t = useTranslate();
  const isLocal = draft.provider === "openai_compatible";
  const isStoredProvider = draft.provider === stored.provider;
  // The stored key counts only while its own provider is selected and it is not marked for
  // deletion; the placeholder and the help text rest on this.
  const hasStoredKey = isStoredProvider && stored.apiKeyConfigured && !draft.clearApiKey;

  // Choosing a provider other than the stored one fills in its defaults, empties the key and sets
  // clearApiKey. Going back restores the stored model and address and unsets clearApiKey, so
  // unsaved edits to these fields are lost.
  const choose = (provider: AiProvider) => {
    onServerChange();
    // Whoever only looked at another provider finds all as it is stored again.
    const { modelId, baseUrl } = provider === stored.provider ? stored : defaultsOf(aiProviders, provider);
    // A key is never sent to another provider than the one it belongs to.
    onEdit({ provider, modelId, baseUrl, apiKey: "", clearApiKey: provider !== stored.provider });
  };

  const describeKey = () => {
    // A typed key is described first because buildAiModelRequest sends it whenever it is not
    // empty, even if another is stored.
    if (draft.apiKey) return t("현재 입력한 API 키를 조회와 연결 시험에 사용합니다.");
    if (hasStoredKey) {
      return t(
        stored.apiKeySource === "environment"
          ? "서버 환경변수의 키를 사용 중입니다."
          : "암호화해 저장한 키를 사용 중입니다. 빈 칸은 기존 키를 유지합니다.",
      );
    }
    return t(
      isLocal ? "인증이 없는 로컬 서버라면 비워둘 수 있습니다." : "선택한 제공자의 API 키를 입력하세요.",
    );
  };

  // Typing a key unticks the deletion, and toggling the deletion empties the key, so this card
  // never leaves the draft with both. The deletion is offered only for a key from the database,
  // not for one from the environment. The test needs a model name that is more than spaces and,
  // for openai_compatible, an address as well.
  return (
    <ConsoleCard
      title={t("AI 제공자")}
      description={t("클라이언트가 아닌 Pellora 서버가 선택한 제공자에 요청합니다.")}
    >
      <ChoiceCards
        label={t("AI 제공자")}
        choices={aiProviders.map(({ value, title, description }) => ({
          value,
          title: t(title),
          description: t(description),
        }))}
        value={draft.provider}
        onChange={choose}
      />
      {isLocal && (
        <TextField
          type="url"
          label={t("서버 주소")}
          maxLength={maxAddressLength}
          placeholder={localModelServer}
          help={t("서버 origin, /v1 또는 게이트웨이 경로를 입력합니다. 요청 경로는 자동으로 구성됩니다.")}
          value={draft.baseUrl ?? ""}
          onChange={(baseUrl) => {
            // Another address means another server, even though the provider stays the same.
            onServerChange();
            onEdit({ baseUrl });
          }}
        />
      )}
      <SecretField
        label={t(isLocal ? "API 키(선택)" : "API 키")}
        maxLength={maxApiKeyLength}
        placeholder={t(hasStoredKey ? "저장된 키 유지" : "API 키 입력")}
        help={describeKey()}
        value={draft.apiKey}
        onChange={(apiKey) => onEdit({ apiKey, clearApiKey: !apiKey && draft.clearApiKey })}
      />
      {isStoredProvider && stored.apiKeySource === "database" && (
        <CheckRow
          title={t("저장된 API 키 삭제")}
          checked={draft.clearApiKey}
          onToggle={() => onEdit({ apiKey: "", clearApiKey: !draft.clearApiKey })}
        />
      )}
      <ModelField
        draft={draft}
        models={models}
        onChange={(modelId) => onEdit({ modelId })}
        onRefresh={onRefresh}
      />
      <EndpointTest
        test={test}
        texts={{
          start: "연결 시험",
          running: "연결 시험 중…",
          passed: "연결됨",
          refused: "연결 실패",
          failed: "AI 연결 시험에 실패했습니다.",
        }}
        disabled={!draft.modelId.trim() || (isLocal && !draft.baseUrl?.trim())}
        onTest={onTest}
      >
        {isChanged && <p>{t("저장하지 않은 제공자 설정으로 안전하게 시험합니다.")}</p>}
      </EndpointTest>
    </ConsoleCard>
  );
}
