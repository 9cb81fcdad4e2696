/*
 * Shows the limits for output tokens, messages and input size, and passes each change up as a
 * partial draft with a single field. The draft holds the size in bytes while its field shows
 * mebibytes, so the bounds are divided here and LimitField scales the value in both directions. A
 * value out of range is marked there but still reaches the draft.
 */
import { fewestContextMessages, mostContextMessages } from "../../contracts/ai/settings";
import {
  fewestContextBytes,
  fewestOutputTokens,
  mostContextBytes,
  mostOutputTokens,
} from "../../contracts/console/ai";
import { useTranslate } from "../../language/useTranslate";
import { ConsoleCard } from "../frame/ConsoleCard";
import type { AiSettingsDraft } from "./ai-draft";
import { LimitField } from "./LimitField";

/**
 * As the scale, this turns a typed 0.25 into 262144 bytes, and shows 1572864 stored bytes as 1.5.
 */
const bytesInMebibyte = 1_048_576;

interface LimitsCardProps {
  draft: AiSettingsDraft;
  /**
   * An emptied field arrives as 0, because LimitField converts the text with Number.
   */
  onEdit: (change: Partial<AiSettingsDraft>) => void;
}

/** How much one question may take along and bring back. */
export function LimitsCard({ draft, onEdit }: LimitsCardProps) {
  const t = useTranslate();
  return (
    <ConsoleCard
      title={t("입력 상한")}
      description={t("서버 상한으로 대량 메시지 추출과 과도한 추론 비용을 차단합니다.")}
    >
      <LimitField
        label={t("모델 호출당 최대 출력 토큰")}
        help={t("맵·리듀스 각 호출에 적용되는 비용 및 출력 상한입니다.")}
        min={fewestOutputTokens}
        max={mostOutputTokens}
        step={128}
        value={draft.maxOutputTokens}
        onChange={(maxOutputTokens) => onEdit({ maxOutputTokens })}
      />
      <LimitField
        label={t("요청당 최대 메시지")}
        help={t("상한에 도달하면 결과에 일부 메시지만 포함되었음을 표시합니다.")}
        min={fewestContextMessages}
        max={mostContextMessages}
        value={draft.maxContextMessages}
        onChange={(maxContextMessages) => onEdit({ maxContextMessages })}
      />
      <LimitField
        label={t("요청당 최대 입력 크기(MiB)")}
        help={t("UTF-8 직렬화 크기를 서버에서 계산해 강제로 제한합니다.")}
        min={fewestContextBytes / bytesInMebibyte}
        max={mostContextBytes / bytesInMebibyte}
        step={0.25}
        scale={bytesInMebibyte}
        value={draft.maxContextBytes}
        onChange={(maxContextBytes) => onEdit({ maxContextBytes })}
      />
    </ConsoleCard>
  );
}
