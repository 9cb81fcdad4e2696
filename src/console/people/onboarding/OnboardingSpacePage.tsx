/*
 * Shows and saves the welcome text of the onboarding space, with its publishers listed below. The
 * stored settings arrive as one answer. The two texts are edited in a draft beside it and sent
 * when the form is saved, while a change of publisher is sent at once by the list itself. Both
 * ways end in `adopt`, so the page and the core's team hold the same settings afterwards.
 */
import { getOnboardingSettings, updateOnboardingSettings } from "../../../api/onboarding";
import {
  maxWelcomeLength,
  maxWelcomeTitleLength,
  type OnboardingSettings,
} from "../../../contracts/onboarding";
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { TextAreaField } from "../../../ui/TextAreaField";
import { TextField } from "../../../ui/TextField";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleForm } from "../../frame/ConsoleForm";
import { ConsoleLoading } from "../../frame/ConsoleLoading";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { Publishers } from "./Publishers";

/**
 * Leaves the publishers out, so adding or removing one does not touch the texts being edited.
 */
function toDraft({ welcomeTitle, welcomeDescription }: OnboardingSettings) {
  return { welcomeTitle, welcomeDescription };
}

/** The read-only space in which everybody begins. */
export function OnboardingSpacePage() {
  const t = useTranslate();
  const core = useCore();
  const settings = useAnswer("onboarding", getOnboardingSettings);
  // Needs the complete settings as the server answered them, because they replace both the answer
  // here and the team's `onboarding` in the core. Without the second step the core would keep the
  // older ones.
  const adopt = (onboarding: OnboardingSettings) => {
    settings.update(() => onboarding);
    core.patch("team", { onboarding });
  };
  const form = useConsoleDraft({
    stored: settings.answer && toDraft(settings.answer),
    read: async () => toDraft(await getOnboardingSettings()),
    async save({ welcomeTitle, welcomeDescription }) {
      // Spaces are cut here and not while typing, so a space at the end of a word can still be
      // typed. A title of spaces alone trims to "" and sets `disabled` on the form below.
      const changes = {
        welcomeTitle: welcomeTitle.trim(),
        welcomeDescription: welcomeDescription.trim(),
      };
      adopt(await updateOnboardingSettings(changes));
    },
    saved: t("저장되었습니다."),
    describeFailure: () => t("온보딩 설정을 저장하지 못했습니다."),
  });
  const { draft, edit } = form;
  // The draft fills the fields and the answer supplies the publishers, so both must be there. The
  // hooks stand above this return because React needs the same ones in each render.
  if (!draft || !settings.answer) {
    return (
      <ConsoleLoading
        of={settings}
        loading={t("온보딩 설정을 불러오는 중…")}
        failed={t("온보딩 설정을 불러오지 못했습니다.")}
        hidesReason
      />
    );
  }
  return (
    <ConsoleForm
      section="onboarding"
      description={t("최초 로그인 사용자가 보는 읽기 전용 공간과 안내 글 작성 권한을 관리합니다.")}
      form={form}
      submitLabel={t("변경사항 저장")}
      disabled={draft.welcomeTitle.trim() === ""}
    >
      <ConsoleCard
        title={t("신규 사용자 환영 안내")}
        description={t("안내 채널이 비어 있을 때와 채널 소개 영역에 표시됩니다.")}
      >
        <TextField
          label={t("환영 제목")}
          maxLength={maxWelcomeTitleLength}
          value={draft.welcomeTitle}
          onChange={(welcomeTitle) => edit({ welcomeTitle })}
        />
        <TextAreaField
          label={t("설명")}
          rows={4}
          maxLength={maxWelcomeLength}
          value={draft.welcomeDescription}
          onChange={(welcomeDescription) => edit({ welcomeDescription })}
        />
      </ConsoleCard>
      <Publishers publishers={settings.answer.publishers} onChange={adopt} />
    </ConsoleForm>
  );
}
