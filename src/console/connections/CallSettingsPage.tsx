/*
 * Lets an administrator edit the call switches, the STUN and TURN servers and the TURN credentials
 * as one form. The loaded settings become a draft, toUpdate turns the draft into the request, and
 * the same schema checks it both for mistakes and before sending. Each newer state from the
 * server, be it from a save, a read or a reload, is written back into the settings answer, from
 * which the stored draft is derived.
 */
import { getAdminCallSettings, updateAdminCallSettings } from "../../api/console/calls";
import {
  type CallAdminSettings,
  CallAdminSettingsUpdate,
  maxTurnPasswordLength,
  maxTurnUsernameLength,
} from "../../contracts/console/calls";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { SwitchRow } from "../../ui/SwitchRow";
import { TextAreaField } from "../../ui/TextAreaField";
import { TextField } from "../../ui/TextField";
import { useAnswer } from "../../ui/useAnswer";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleForm } from "../frame/ConsoleForm";
import { ConsoleLoading } from "../frame/ConsoleLoading";
import { SecretField } from "../frame/SecretField";
import { TypedList } from "../frame/TypedList";
import { useConsoleDraft } from "../frame/useConsoleDraft";
import { findFirstProblem, toSecretChange } from "./connection-drafts";
import { ReloadButton } from "./ReloadButton";

/**
 * The password starts empty, because the settings only tell whether one is configured, not what it
 * is. An empty field therefore has to mean no new password.
 */
function toDraft(settings: CallAdminSettings) {
  // The revision is no field on screen; it is carried in the draft so that the update names the
  // state it started from.
  const { revision, audioEnabled, videoEnabled, turnUsername, stunUrls, turnUrls } = settings;
  return {
    revision,
    audioEnabled,
    videoEnabled,
    turnUsername,
    stunUrls,
    turnUrls,
    password: "",
    removesPassword: false,
  };
}

/**
 * Blank lines and the spaces around an address are dropped, so "a", an empty line and " b " become
 * the two entries a and b.
 */
const splitLines = (text: string) =>
  text
    .split("\n")
    .map((line) => line.trim())
    .filter((line) => line !== "");

/** Who may call, and over which servers the devices find each other. */
export function CallSettingsPage() {
  const t = useTranslate();
  const language = useLanguage();
  const settings = useAnswer("calls", getAdminCallSettings);
  const { answer } = settings;
  // Shared by the check for mistakes and by the save, so both judge the same request. The two
  // password fields of the draft become a single turnPassword change here.
  const toUpdate = (draft: ReturnType<typeof toDraft>) => ({
    audioEnabled: draft.audioEnabled,
    videoEnabled: draft.videoEnabled,
    stunUrls: draft.stunUrls,
    turnUrls: draft.turnUrls,
    turnUsername: draft.turnUsername,
    revision: draft.revision,
    turnPassword: toSecretChange(draft.password, draft.removesPassword),
  });
  // The TURN addresses, user name and password are grouped because a TURN server accepts only
  // credentials that belong to it. Mixing one person's addresses with another's password would
  // give a set that nobody entered.
  const form = useConsoleDraft({
    stored: answer && toDraft(answer),
    // Also puts the newest settings into the answer, so that texts outside the draft, such as
    // whether a password is configured, keep up with it.
    async read() {
      const newest = await getAdminCallSettings();
      settings.update(() => newest);
      return toDraft(newest);
    },
    together: [["turnUrls", "turnUsername", "password", "removesPassword"]],
    async save(draft) {
      // The schema's parse throws on an invalid update, so nothing is sent in that case.
      const saved = await updateAdminCallSettings(CallAdminSettingsUpdate.parse(toUpdate(draft)));
      // Stores the server's answer before the event goes out, so this page already holds the saved
      // settings when others react.
      settings.update(() => saved);
      // Open conversations offer and withdraw the buttons for calls at once.
      dispatchEvent(new Event("pellora:call-wake"));
    },
    saved: t("통화 설정을 저장했습니다. 전체 팀에 적용됩니다."),
    // The refusal is put into words first and then translated, as the fallback text may already be
    // in the reader's language.
    describeFailure: (failure) =>
      translateMessage(language, describeRefusal(failure, t("통화 설정을 저장하지 못했습니다."))),
    // Yields the first problem of the update as a text for the reader, with a general request to
    // check the input as its fallback.
    findMistake: (draft) =>
      findFirstProblem(CallAdminSettingsUpdate, toUpdate(draft), language, t("입력 내용을 확인해 주세요.")),
  });
  const { draft, edit } = form;
  // Serves both the first load and the reload button.
  const loadFailure = t("통화 설정을 불러오지 못했습니다. 다시 시도해 주세요.");
  // The fields need the draft, and the password and source texts need the answer, so nothing is
  // drawn until both are there.
  if (!draft || !answer) {
    return (
      <ConsoleLoading of={settings} loading={t("설정을 불러오는 중…")} failed={loadFailure} hidesReason />
    );
  }
  return (
    <ConsoleForm
      section="calls"
      description={t("전체 팀의 1:1 DM 통화와 연결 서버를 설정합니다. 시스템 관리자만 변경할 수 있습니다.")}
      form={form}
      disabled={!form.isChanged}
      buttons={
        <ReloadButton
          form={form}
          reload={async () => {
            // Fetched before anything is thrown away: if the request fails, neither the settings
            // nor the typed draft has been touched.
            const stored = await getAdminCallSettings();
            settings.update(() => stored);
            // Comes after the update, so that the draft given up makes way for the settings just
            // fetched.
            form.discard();
          }}
          failed={loadFailure}
        />
      }
    >
      <ConsoleCard>
        <div>
          <SwitchRow
            title={t("음성 통화 사용")}
            checked={draft.audioEnabled}
            onChange={(audioEnabled) => edit({ audioEnabled })}
          />
          <SwitchRow
            title={t("화상 통화 사용")}
            checked={draft.videoEnabled}
            onChange={(videoEnabled) => edit({ videoEnabled })}
          />
        </div>
        <p>
          {t(
            "화상 통화에는 음성이 포함됩니다. 설정을 끄면 새 발신·수락부터 차단되며, 이미 연결된 통화는 유지됩니다.",
          )}
        </p>
      </ConsoleCard>
      <ConsoleCard>
        <TypedList
          value={draft.stunUrls}
          split={splitLines}
          separator={"\n"}
          onChange={(stunUrls) => edit({ stunUrls })}
        >
          {(typed) => (
            <TextAreaField
              {...typed}
              label={t("STUN 서버 주소")}
              rows={3}
              maxLength={2052}
              placeholder="stun:stun.haeon.example:3478"
              help={t("선택 사항입니다. 한 줄에 하나씩, 최대 4개까지 입력하세요.")}
            />
          )}
        </TypedList>
        <TypedList
          value={draft.turnUrls}
          split={splitLines}
          separator={"\n"}
          onChange={(turnUrls) => edit({ turnUrls })}
        >
          {(typed) => (
            <TextAreaField
              {...typed}
              label={t("TURN 서버 주소")}
              rows={4}
              maxLength={2052}
              placeholder={
                "turn:turn.haeon.example:3478?transport=udp\nturn:turn.haeon.example:3478?transport=tcp\nturns:turn.haeon.example:5349?transport=tcp"
              }
              help={t(
                "통화 사용 시 필수입니다. 한 줄에 하나씩, 최대 4개까지 입력하세요. TLS 연결은 인증서와 실제 연결 가능한 포트를 확인하세요.",
              )}
            />
          )}
        </TypedList>
        <TextField
          label={t("TURN 사용자명")}
          maxLength={maxTurnUsernameLength}
          autoComplete="off"
          value={draft.turnUsername}
          onChange={(turnUsername) => edit({ turnUsername })}
        />
        <SecretField
          label={t("TURN 비밀번호")}
          maxLength={maxTurnPasswordLength}
          placeholder={t(
            answer.turnPasswordConfigured ? "입력하지 않으면 현재 비밀번호 유지" : "TURN 비밀번호 입력",
          )}
          help={`${t(answer.turnPasswordConfigured ? "비밀번호가 설정되어 있습니다." : "설정된 비밀번호가 없습니다.")} ${t("저장 시 암호화됩니다.")}`}
          value={draft.password}
          onChange={(password) => edit({ password })}
          removal={{
            label: t("저장된 TURN 비밀번호 삭제"),
            checked: draft.removesPassword,
            // Marks the stored password for deletion in the draft only; it takes effect with the
            // save, through toSecretChange.
            onChange: (removesPassword) => edit({ removesPassword }),
          }}
        />
        <p>
          {t(
            answer.source === "environment"
              ? "현재 서버에 설정된 값을 불러왔습니다. 저장하면 관리 콘솔의 설정이 우선 적용됩니다."
              : "관리 콘솔에서 저장한 설정을 사용 중입니다.",
          )}{" "}
          {t("서버 재시작 없이 반영되며, 열려 있는 앱의 버튼은 최대 30초 내 갱신됩니다.")}
        </p>
      </ConsoleCard>
    </ConsoleForm>
  );
}
