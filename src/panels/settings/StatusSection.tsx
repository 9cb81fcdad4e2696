/*
 * Renders the status page: quick statuses, a free text with a button to clear it, the time after
 * which the status ends, and availability. All of them edit the shared form through `change`, and
 * nothing is sent from here. The quick buttons and the text field write the same `statusText`, so
 * typing the exact text of a quick status also shows its button as pressed.
 */
import { maxStatusTextLength } from "../../contracts/account";
import "./StatusSection.css";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { ChoiceCards } from "../../ui/ChoiceCards";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { getStatusEnd, listStatusExpiries } from "../custom-status/custom-status";
import { useStatusField } from "../custom-status/useStatusField";
import { SettingsGroup } from "./SettingsGroup";
import { SettingsPage } from "./SettingsPage";
import { useSettingsFields } from "./settings-fields";

/**
 * Each text is both the stored status and the key for its translation, so the same status is
 * stored whatever language the button is shown in.
 */
const quickStatuses = ["회의 중", "점심 식사 중", "집중 업무 중", "재택 근무 중"] as const;

/** What the person is doing, until when, and whether they can be reached. */
export function StatusSection() {
  const t = useTranslate();
  const { form, change } = useSettingsFields();
  const { profile, expiry } = form;
  // Returns the props that are spread into the text field below. Typing replaces the text alone
  // and leaves the emoji as it is.
  const field = useStatusField(profile.statusText, (statusText) =>
    change({ profile: { ...profile, statusText } }),
  );
  // Drops the emoji as well, which belonged to the former status. The chosen expiry stays.
  const setStatus = (statusText: string) => change({ profile: { ...profile, statusText, statusEmoji: "" } });

  return (
    <SettingsPage
      title={t("상태 및 자리 비움")}
      description={t("현재 상황과 응답 가능 여부를 동료에게 알려주세요.")}
    >
      <div className="status-section-quick">
        {quickStatuses.map((status) => (
          <Button
            key={status}
            small
            aria-pressed={profile.statusText === status}
            onClick={() => setStatus(status)}
          >
            {t(status)}
          </Button>
        ))}
      </div>
      <div className="status-section-text">
        <TextField
          label={t("상태 메시지")}
          placeholder={t("상태를 입력하세요")}
          maxLength={maxStatusTextLength}
          {...field}
        />
        <Button
          onClick={({ currentTarget }) => {
            // Resets text, emoji and expiry in a single change, so no end stays set for a status
            // that is gone.
            change({ profile: { ...profile, statusText: "", statusEmoji: "" }, expiry: "never" });
            // The click has put the focus on the button; this returns it to the text for typing a
            // new status. It relies on the button and the input sharing this parent element.
            currentTarget.parentElement?.querySelector("input")?.focus();
          }}
        >
          {t("지우기")}
        </Button>
      </div>
      <SelectField
        label={t("상태 자동 해제")}
        options={listStatusExpiries(getStatusEnd(profile), t).filter(({ value }) => value !== "30m")}
        value={expiry}
        onChange={(chosen) => change({ expiry: chosen })}
      />
      <SettingsGroup title={t("활동 상태")}>
        <ChoiceCards
          label={t("활동 상태")}
          choices={[
            { value: "active", title: t("활동 중"), description: t("온라인 상태로 표시합니다.") },
            {
              value: "away",
              title: t("자리 비움"),
              description: t("다시 변경할 때까지 자리를 비운 것으로 표시합니다."),
            },
          ]}
          value={profile.availability}
          onChange={(availability) => change({ profile: { ...profile, availability } })}
        />
      </SettingsGroup>
    </SettingsPage>
  );
}
