/*
 * Edits the organisation's AI settings as one draft that is saved as a whole. The stored settings
 * become a draft, the cards change it through edit, and useConsoleDraft reads, checks and saves
 * it. Listing models and both connection tests run on requests built from the draft, and each
 * first awaits form.checkStored. Settings that are read or saved go up through onSaved and come
 * back as the stored prop, while edit drops test results that no longer match the screen.
 */
import { useMemo } from "react";
import {
  getAdminLocalAiSettings,
  listAdminLocalAiModels,
  testAdminLocalAiEmbedding,
  testAdminLocalAiSettings,
  updateAdminLocalAiSettings,
} from "../../api/console/ai";
import {
  type LocalAiAdminSettings,
  type ModelTestResult,
  maxStylePromptLength,
  maxSystemPromptLength,
} from "../../contracts/console/ai";
import { useCore } from "../../core/context";
import { loadAiSettings } from "../../core/team/load";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { isSame } from "../../lib/is-same";
import { TextAreaField } from "../../ui/TextAreaField";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleForm } from "../frame/ConsoleForm";
import { SwitchCard } from "../frame/SwitchCard";
import { useConsoleDraft } from "../frame/useConsoleDraft";
import { useInquiry } from "../frame/useInquiry";
import {
  type AiSettingsDraft,
  buildAiModelRequest,
  buildEmbeddingRequest,
  findMissingKey,
  toAiSettingsDraft,
  toAiSettingsUpdate,
} from "./ai-draft";
import { AnswerProviderCard } from "./endpoints/AnswerProviderCard";
import { EmbeddingCard } from "./endpoints/EmbeddingCard";
import { FeaturePolicyCard } from "./features/FeaturePolicyCard";
import { LimitsCard } from "./LimitsCard";
import { GroupAiQuotaCard } from "./quotas/GroupAiQuotaCard";
import { UsageCard } from "./usage/UsageCard";
import { useAiUsage } from "./usage/useAiUsage";

interface AiSettingsFormProps {
  stored: LocalAiAdminSettings;
  /**
   * Called with settings that were just read as well as with saved ones, so the parent must take
   * either as the new stored state.
   */
  onSaved: (saved: LocalAiAdminSettings) => void;
}

export function AiSettingsForm({ stored, onSaved }: AiSettingsFormProps) {
  const t = useTranslate();
  const core = useCore();
  // The conversion builds a new object on each call; the memo keeps the same one until stored
  // itself changes.
  const storedDraft = useMemo(() => toAiSettingsDraft(stored), [stored]);
  // This function uses form, which is declared further down. That works only because it runs after
  // the declaration has been reached; calling it directly during this render would throw.
  const models = useInquiry(async (endpoint: ReturnType<typeof buildAiModelRequest>) => {
    // The stored key must not go to the server that another administrator has just taken it from.
    await form.checkStored();
    return listAdminLocalAiModels(endpoint);
  }, buildAiModelRequest(storedDraft));
  const usage = useAiUsage();
  // Both connection tests go through here. If checkStored rejects, the test is not sent, and if
  // the test itself rejects, the usage is not loaded again.
  const tryOut = async (test: () => Promise<ModelTestResult>) => {
    await form.checkStored();
    const result = await test();
    // The test has used some tokens itself.
    usage.load(0);
    return result;
  };
  const answerTest = useInquiry((endpoint: ReturnType<typeof buildAiModelRequest>) =>
    tryOut(() => testAdminLocalAiSettings(endpoint)),
  );
  const embeddingTest = useInquiry((endpoint: ReturnType<typeof buildEmbeddingRequest>) =>
    tryOut(() => testAdminLocalAiEmbedding(endpoint)),
  );
  const form = useConsoleDraft({
    stored: storedDraft,
    async read() {
      const newest = await getAdminLocalAiSettings();
      // Hands the fresh settings to the parent too, so that the stored prop and the draft returned
      // here come from the same answer.
      onSaved(newest);
      return toAiSettingsDraft(newest);
    },
    together: [
      ["provider", "modelId", "baseUrl", "apiKey", "clearApiKey"],
      [
        "documentEmbeddingProvider",
        "documentEmbeddingModelId",
        "documentEmbeddingBaseUrl",
        "documentEmbeddingApiKey",
        "clearDocumentEmbeddingApiKey",
      ],
    ],
    async save(draft) {
      // The server's answer, and not the draft, is what counts from here on: it goes to the parent
      // and is the base of the next model request.
      const saved = await updateAdminLocalAiSettings(toAiSettingsUpdate(draft));
      onSaved(saved);
      // A draft made from saved settings has an empty apiKey and clearApiKey false, so this
      // request carries no key even if one was typed for the save.
      models.ask(buildAiModelRequest(toAiSettingsDraft(saved)));
      // Not awaited: the save is complete without waiting for this load.
      void loadAiSettings(core);
    },
    saved: t("AI 요약 설정을 저장했습니다."),
    describeFailure: (failure) => describeRefusal(failure, t("AI 요약 설정을 저장하지 못했습니다.")),
    // With a key stored in the database, choosing another hosted provider and leaving the key
    // empty is a mistake. Choosing openai_compatible is not, nor is a change while the stored key
    // comes from the environment. The embedding provider is judged by the same rule, after the
    // chat provider.
    findMistake() {
      // Only who has chosen another provider here owes its key.
      const mistake = findMissingKey(form.draft, stored);
      return mistake && t(mistake);
    },
  });
  const { draft } = form;
  // Takes the form's error place only while the form has neither an error nor a success of its own
  // to show.
  const usageFailure =
    usage.failure && describeRefusal(usage.failure.error, t("AI 사용량을 불러오지 못했습니다."));

  // Every card changes the draft through here rather than through form.edit, since otherwise an
  // old test result would stay beside new settings.
  const edit = (change: Partial<AiSettingsDraft>) => {
    // This merged copy serves only the comparison below; form.edit gets the bare change.
    const changed = { ...draft, ...change };
    // What was tried is no longer what is on screen. Whoever goes on elsewhere still waits for what is being tried.
    const isOther = (build: (shown: AiSettingsDraft) => object) => !isSame(build(changed), build(draft));
    // A test that is not running is forgotten on any edit, even one to the system prompt. A
    // running one is forgotten only if its request would now differ, as with a new modelId.
    if (!answerTest.isPending || isOther(buildAiModelRequest)) answerTest.forget();
    if (!embeddingTest.isPending || isOther(buildEmbeddingRequest)) embeddingTest.forget();
    // What has failed is asked again once there is a connection, and then with the key of that time.
    if (models.failure && "apiKey" in change) models.forget();
    form.edit(change);
  };

  return (
    <ConsoleForm
      section="local-ai"
      description={t("AI 제공자, 모델, 시스템 프롬프트와 조직 전체 토큰 사용량을 관리합니다.")}
      form={{ ...form, error: form.error ?? (form.success ? undefined : usageFailure) }}
      updatedAt={stored.updatedAt}
      disabled={!form.isChanged}
      noValidate
    >
      <SwitchCard
        title={t("AI 요약")}
        description={t("전체 기능의 비상 차단 스위치입니다. 끄면 요약 입력 API와 사용자 UI가 함께 닫힙니다.")}
        checked={draft.enabled}
        onChange={(enabled) => edit({ enabled })}
      />
      <SwitchCard
        title={t("채널 요약")}
        description={t("사용자가 접근 가능한 채널의 메시지만 요약 입력으로 허용합니다.")}
        checked={draft.channelSummariesEnabled}
        onChange={(channelSummariesEnabled) => edit({ channelSummariesEnabled })}
      />
      <SwitchCard
        title={t("첨부 문서 검색")}
        description={t("PDF, Office, 표, 이미지 OCR 결과를 권한 범위 안에서 AI 답변 근거로 사용합니다.")}
        checked={draft.documentRagEnabled}
        onChange={(documentRagEnabled) => edit({ documentRagEnabled })}
      />
      <FeaturePolicyCard />
      <AnswerProviderCard
        stored={stored}
        draft={draft}
        isChanged={form.isChanged}
        onEdit={edit}
        onServerChange={models.forget}
        models={models}
        onRefresh={() => models.ask(buildAiModelRequest(draft))}
        test={answerTest}
        onTest={() => answerTest.ask(buildAiModelRequest(draft))}
      />
      <EmbeddingCard
        stored={stored}
        draft={draft}
        onEdit={edit}
        test={embeddingTest}
        onTest={() => embeddingTest.ask(buildEmbeddingRequest(draft))}
      />
      <ConsoleCard
        title={t("시스템 프롬프트")}
        description={t("조직의 요약 방식입니다. 프롬프트 인젝션 방어 규칙은 별도로 고정 적용됩니다.")}
      >
        <TextAreaField
          label={t("시스템 프롬프트")}
          labelHidden
          rows={8}
          maxLength={maxSystemPromptLength}
          counted
          value={draft.systemPrompt}
          onChange={(systemPrompt) => edit({ systemPrompt })}
        />
      </ConsoleCard>
      <ConsoleCard
        title={t("AI 글쓰기 회사 문체")}
        description={t(
          "작성 보조 결과에 공통 적용할 문체 원칙입니다. 개인 메시지 학습 없이 조직 기준만 사용합니다.",
        )}
      >
        <TextAreaField
          label={t("AI 글쓰기 회사 문체")}
          labelHidden
          rows={5}
          maxLength={maxStylePromptLength}
          counted
          value={draft.writingStylePrompt}
          onChange={(writingStylePrompt) => edit({ writingStylePrompt })}
        />
      </ConsoleCard>
      <LimitsCard draft={draft} onEdit={edit} />
      <GroupAiQuotaCard />
      <UsageCard usage={usage} />
    </ConsoleForm>
  );
}
