/*
 * Lets an administrator set the id of the model that answers, and shows its price. The last
 * catalog counts only if it came from the provider now in the draft; its models are merged with
 * the id already set, labelled, and offered in a select. A self-hosted server without a list gets
 * a text field instead. The model id itself lives in the draft: it leaves through onChange and
 * comes back as a prop, while the component keeps only whether somebody is typing.
 */
import { useMemo, useState } from "react";
import { maxModelIdLength } from "../../../contracts/ai/settings";
import type { ModelCatalog } from "../../../contracts/console/ai";
import { countOf } from "../../../language/count-of";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { localeOf } from "../../../lib/locale";
import { speaksToPeople } from "../../../lib/speaks-to-people";
import { ActionButton } from "../../../ui/ActionButton";
import { Callout } from "../../../ui/Callout";
import { SelectField } from "../../../ui/SelectField";
import { TextField } from "../../../ui/TextField";
import type { AiSettingsDraft } from "../ai-draft";
import { formatAiModelOption, formatAiModelPricing, mergeAiModelOptions } from "./models";

interface ModelFieldProps {
  draft: AiSettingsDraft;
  /**
   * The state of the catalog lookup, which the caller owns. The three fields are independent: an
   * older answer can stand beside a running request or a failure.
   */
  models: {
    /**
     * May still belong to a provider that is no longer chosen, so its provider has to be compared
     * before its models are used.
     */
    readonly lastAnswer: ModelCatalog | undefined;
    readonly isPending: boolean;
    /**
     * The error is wrapped in an object, so a failure shows even if the thrown value itself is
     * undefined.
     */
    readonly failure: { readonly error: unknown } | undefined;
  };
  /**
   * Called with each keystroke in the text field, or with the id of the option picked in the
   * select.
   */
  onChange: (modelId: string) => void;
  onRefresh: () => void;
}

/**
 * One array shared by all renders. A new [] in each render would count as a changed dependency and
 * make the memos below work anew every time.
 */
const noModels: ModelCatalog["models"] = [];

/** The model that answers, from the provider's list where there is one, and what it costs. */
export function ModelField({ draft, models, onChange, onRefresh }: ModelFieldProps) {
  const t = useTranslate();
  const language = useLanguage();
  const locale = localeOf(language);
  const { provider, modelId } = draft;
  const isLocal = provider === "openai_compatible";
  // Another provider's models are no choice here.
  const isListed = models.lastAnswer?.provider === provider;
  // An empty list from the right provider is kept as it is, since an empty array is truthy. The
  // fallback serves a catalog that is absent or another provider's.
  const listed = (isListed && models.lastAnswer?.models) || noModels;
  // False only while the first list for this provider is on its way. After a change from "openai"
  // to "gemini" the old catalog no longer matches and a request runs, so options show bare names
  // instead of claiming that no price is known. If that request fails, this turns true and the
  // missing price is stated.
  const isPriceKnown = isListed || !models.isPending;
  // The set id is merged in even when the list lacks it, so the select has an option that matches
  // its value.
  const options = useMemo(() => mergeAiModelOptions(listed, modelId, provider), [listed, modelId, provider]);
  // Depends on t as well, because the price in each label is translated.
  const choices = useMemo(
    () =>
      options.map((option) => ({
        value: option.id,
        label: isPriceKnown ? formatAiModelOption(t, option) : option.name,
      })),
    [options, isPriceKnown, t],
  );
  // Undefined while no model is set, as no option is made for an empty id. The price block then
  // stays away.
  const chosen = options.find(({ id }) => id === modelId);
  // A list that comes in the middle of a name waits until that is written.
  const [isTyped, setTyped] = useState(false);

  // A running request is told first, even if an older list is still on offer. After that comes the
  // size of the list, and only without a list the hint on how it is looked up.
  const describeList = () => {
    if (models.isPending) return t("제공자에서 사용 가능한 텍스트 생성 모델을 불러오고 있습니다.");
    if (isListed) {
      // Counts the provider's own list, not the options, which may hold one more for the id that
      // is set.
      const count = listed.length.toLocaleString(locale);
      // Both languages are given here, because a text with a number in it can't be looked up as a
      // fixed key.
      return t(
        `${count}개 텍스트 생성 모델 중에서 선택하세요.`,
        `Choose from ${countOf(listed.length, "text generation model")}.`,
      );
    }
    return t(
      isLocal
        ? "현재 서버 주소로 모델을 조회하며, 조회 실패 시 모델 이름을 직접 입력할 수 있습니다."
        : "현재 입력한 API 키로 제공자의 모델 목록을 조회합니다.",
    );
  };

  // The text field serves only the self-hosted provider, while its list is empty or a name is
  // being typed; every other case gets the select. Its first option has an empty value and is
  // disabled, so it shows when no model is set but can't be picked. Refreshing and the failure
  // message stand apart from the field, so a failed lookup leaves the model editable. The link to
  // the price list, the note and the remark on extra charges appear only for a "listed" price.
  return (
    <>
      {isLocal && (isTyped || listed.length === 0) ? (
        <TextField
          label={t("모델")}
          maxLength={maxModelIdLength}
          placeholder={t("모델 이름을 직접 입력")}
          help={describeList()}
          value={modelId}
          onChange={(text) => {
            // Set by the first keystroke and taken back on blur. Without it, a list arriving
            // meanwhile would swap the field for the select under the person's hands.
            setTyped(true);
            onChange(text);
          }}
          onBlur={() => setTyped(false)}
        />
      ) : (
        <SelectField
          label={t("모델")}
          help={describeList()}
          options={[
            {
              value: "",
              label: t(models.isPending ? "모델 목록을 불러오는 중…" : "모델 선택"),
              disabled: true,
            },
            ...choices,
          ]}
          value={modelId}
          onChange={onChange}
        />
      )}
      <div className="console-buttons">
        <ActionButton
          icon="refresh"
          small
          busy={models.isPending}
          busyLabel={t("조회 중…")}
          onClick={onRefresh}
        >
          {t("목록 새로고침")}
        </ActionButton>
      </div>
      {models.failure && (
        <Callout kind="danger">
          {speaksToPeople(models.failure.error)
            ? models.failure.error.message
            : t("모델 목록을 불러오지 못했습니다.")}
        </Callout>
      )}
      {chosen && isPriceKnown && (
        <Callout
          action={
            chosen.pricing?.kind === "listed" && (
              <a
                className="button button-quiet button-small"
                href={chosen.pricing.sourceUrl}
                target="_blank"
                rel="noopener noreferrer"
              >
                {t("공식 요금표")}
              </a>
            )
          }
        >
          <strong>{t("예상 표준 요금")}</strong> {formatAiModelPricing(t, chosen.pricing)}
          {chosen.pricing?.kind === "listed" && (
            <>
              {chosen.pricing.note && <p>{translateMessage(language, chosen.pricing.note)}</p>}
              <p>{t("표준 텍스트 요금이며 캐시, 배치, 장문 입력과 도구 호출 요금은 별도입니다.")}</p>
            </>
          )}
        </Callout>
      )}
    </>
  );
}
