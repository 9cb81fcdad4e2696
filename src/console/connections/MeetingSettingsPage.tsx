/*
 * Lets an administrator edit, check and save the connection to the group meeting server. The
 * stored record from `useAnswer` becomes a draft, edits go into that draft, and `toUpdate` turns
 * it into the change that validation, the connection check and saving all share. The record lives
 * in `settings`, the unsaved values in `form` and the outcome of a check in `test`. Editing or
 * reloading drops that outcome, so it does not stand beside values it was not made for. Until
 * there is both a draft and a record, a loading notice takes the page's place.
 */
import {
  getAdminMeetingSettings,
  testAdminMeetingSettings,
  updateAdminMeetingSettings,
} from "../../api/console/meetings";
import {
  type MeetingAdminSettings,
  MeetingAdminSettingsUpdate,
  maxMeetingKeyLength,
} from "../../contracts/console/meetings";
import { maxAddressLength } from "../../contracts/fields";
import { countOf } from "../../language/count-of";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { ActionButton } from "../../ui/ActionButton";
import { Callout } from "../../ui/Callout";
import { SwitchRow } from "../../ui/SwitchRow";
import { TextField } from "../../ui/TextField";
import { useAnswer } from "../../ui/useAnswer";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleForm } from "../frame/ConsoleForm";
import { ConsoleLoading } from "../frame/ConsoleLoading";
import { SecretField } from "../frame/SecretField";
import { useConsoleDraft } from "../frame/useConsoleDraft";
import { useInquiry } from "../frame/useInquiry";
import { findFirstProblem, toSecretChange } from "./connection-drafts";
import { MeetingRules } from "./MeetingRules";
import { ReloadButton } from "./ReloadButton";

interface MeetingDraft {
  /**
   * Has no field on the page: it comes with the record and goes back unchanged with the update.
   */
  revision: number;
  creationEnabled: boolean;
  serverUrl: string;
  /**
   * Holds only what is typed now, so empty means "leave the key as it is", not "there is none".
   * Whether one is stored is told by `answer.apiKeyConfigured`.
   */
  key: string;
  removesKey: boolean;
}

/**
 * Both key fields start out neutral, so a draft in which nobody touched them leaves the stored key
 * alone.
 */
function toDraft({ revision, creationEnabled, serverUrl }: MeetingAdminSettings): MeetingDraft {
  return { revision, creationEnabled, serverUrl, key: "", removesKey: false };
}

/** The server on which group meetings take place. */
export function MeetingSettingsPage() {
  const t = useTranslate();
  const language = useLanguage();
  const settings = useAnswer("meetings", getAdminMeetingSettings);
  const { answer } = settings;
  const test = useInquiry(testAdminMeetingSettings);
  const result = test.answer;
  // `findMistake`, `save` and `tryConnection` all go through here, so what is validated is also
  // what is sent. The two key fields become one `apiKey`: "" gives undefined, "abc" gives "abc",
  // and with `removesKey` set the result is null, whatever is typed.
  const toUpdate = ({ revision, creationEnabled, serverUrl, key, removesKey }: MeetingDraft) => ({
    creationEnabled,
    serverUrl,
    revision,
    apiKey: toSecretChange(key, removesKey),
  });
  // Undefined means that the change is valid. Otherwise only the first issue counts: a `custom` or
  // `invalid_format` issue brings its own message, while another kind, such as a wrong type, gives
  // the general sentence.
  const findMistake = (draft: MeetingDraft) =>
    findFirstProblem(MeetingAdminSettingsUpdate, toUpdate(draft), language, t("입력 내용을 확인하세요."));
  // Serves both a failed save and a failed connection check, so its fallback sentence names
  // neither.
  const describeFailure = (failure: unknown) =>
    translateMessage(language, describeRefusal(failure, t("회의 설정을 처리하지 못했습니다.")));
  const form = useConsoleDraft({
    stored: answer && toDraft(answer),
    async read() {
      // Stands before the wait, so an old check result is gone even if the fetch then fails.
      test.forget();
      const newest = await getAdminMeetingSettings();
      // The texts drawn from `answer`, such as whether a key is stored, have to match the draft
      // that is returned here.
      settings.update(() => newest);
      return toDraft(newest);
    },
    together: [["serverUrl", "key", "removesKey"]],
    async save(draft) {
      // `parse` throws on an invalid change, and then no request is made.
      const saved = await updateAdminMeetingSettings(MeetingAdminSettingsUpdate.parse(toUpdate(draft)));
      // The reply becomes the record, so `stored` is rebuilt with the revision the server returned
      // and with an empty key field.
      settings.update(() => saved);
    },
    saved: t("그룹 화상회의 설정을 저장했습니다. 전체 팀에 바로 적용됩니다."),
    describeFailure,
    findMistake,
  });
  const { draft } = form;
  const loadFailure = t("회의 설정을 불러오지 못했습니다. 다시 시도해 주세요.");
  // The hooks stand above this return because React needs the same hooks in the same order at
  // every render.
  if (!draft || !answer) {
    return (
      <ConsoleLoading of={settings} loading={t("설정을 불러오는 중…")} failed={loadFailure} hidesReason />
    );
  }
  const edit = (change: Partial<MeetingDraft>) => {
    // What was tried is no longer what is on screen.
    test.forget();
    form.edit(change);
  };
  // Tries the values on the screen, saved or not.
  const tryConnection = () => {
    const mistake = findMistake(draft);
    // Called without a mistake too: the form is then given undefined as its error.
    form.report({ error: mistake });
    // This `parse` repeats what `findMistake` has just accepted, with the same schema and the same
    // draft.
    if (mistake === undefined) test.ask(MeetingAdminSettingsUpdate.parse(toUpdate(draft)));
  };
  return (
    <ConsoleForm
      section="meetings"
      description={t(
        "채널·DM에서 만드는 그룹 회의와 MiroTalk 서버 연결을 설정합니다. 시스템 관리자만 변경할 수 있습니다.",
      )}
      form={form}
      disabled={!form.isChanged}
      buttons={
        <ReloadButton
          form={form}
          reload={async () => {
            // Fetching comes first: if it fails, the steps below do not run, and the record, the
            // check result and the draft stay as they were.
            const stored = await getAdminMeetingSettings();
            settings.update(() => stored);
            test.forget();
            // Comes last, when `settings` has already been given the record that was just fetched.
            form.discard();
          }}
          failed={loadFailure}
        />
      }
    >
      <ConsoleCard>
        <SwitchRow
          title={t("Pellora에서 새 그룹 회의 만들기")}
          description={t(
            "/회의 또는 /meeting 명령으로 회의 카드를 만들 수 있습니다. 끄면 새 카드 생성만 차단하며, 기존 카드의 호스트 시작·참여·기록 조회와 진행 중인 회의는 유지됩니다. MiroTalk 사이트의 직접 회의 생성에는 적용되지 않습니다.",
          )}
          disabled={test.isPending}
          checked={draft.creationEnabled}
          onChange={(creationEnabled) => edit({ creationEnabled })}
        />
      </ConsoleCard>
      <ConsoleCard>
        <TextField
          type="url"
          label={t("회의 서버 주소")}
          disabled={test.isPending}
          maxLength={maxAddressLength}
          autoComplete="off"
          placeholder="https://meet.haeon.example"
          help={t(
            "경로 없이 HTTPS 주소를 입력하세요. 주소를 변경하면 새 서버의 API 키도 입력해야 합니다. 기존 회의 카드·기록은 새 서버로 이전되지 않으며, 이전 주소의 카드는 이 설정으로 조회할 수 없습니다.",
          )}
          value={draft.serverUrl}
          onChange={(serverUrl) => edit({ serverUrl })}
        />
        <SecretField
          label={t("MiroTalk API 키")}
          disabled={test.isPending}
          maxLength={maxMeetingKeyLength}
          placeholder={t(answer.apiKeyConfigured ? "비워 두면 현재 키 유지" : "회의 서버에 설정한 API 키")}
          help={`${t(answer.apiKeyConfigured ? "API 키가 설정되어 있습니다." : "설정된 API 키가 없습니다.")} ${t("저장 시 암호화하며 저장된 키는 화면에 반환하지 않습니다. 키를 바꾸면 회의 서버에도 같은 키가 설정되어 있어야 합니다.")}`}
          value={draft.key}
          onChange={(key) => edit({ key })}
          removal={{
            label: t("저장된 API 키 삭제"),
            checked: draft.removesKey,
            onChange: (removesKey) => edit({ removesKey }),
          }}
        />
        {draft.removesKey && (
          <p>
            {t(
              "새 회의 만들기를 끈 뒤 삭제할 수 있습니다. 삭제하면 기존 회의 상태·기록 조회도 사용할 수 없습니다.",
            )}
          </p>
        )}
        <p>
          {t(
            answer.source === "environment"
              ? "서버에 설정된 연결 정보를 사용 중입니다. 저장하면 관리 콘솔 설정이 우선합니다."
              : "관리 콘솔에 저장한 설정을 사용 중입니다.",
          )}{" "}
          {t("설정은 서버 재시작 없이 적용됩니다. 연결 확인은 회의를 생성하지 않습니다.")}
        </p>
        <div className="console-buttons">
          <ActionButton
            busy={test.isPending}
            busyLabel={t("연결 확인 중…")}
            disabled={form.busy}
            onClick={tryConnection}
          >
            {t("연결 확인")}
          </ActionButton>
        </div>
        {test.failure && <Callout kind="danger">{describeFailure(test.failure.error)}</Callout>}
        {result && (
          <Callout kind="success">
            {t(
              form.isChanged
                ? "연결을 확인했습니다. 입력한 설정은 아직 저장하지 않았습니다."
                : "연결을 확인했습니다.",
            )}{" "}
            {t(
              `진행 중인 회의 ${result.rooms}개 · 참가자 ${result.participants}명`,
              `${countOf(result.rooms, "meeting")} in progress · ${countOf(result.participants, "participant")}`,
            )}{" "}
            {t(
              result.recordsSupported
                ? "회의 기록 조회 기능이 서버에 적용되어 있습니다."
                : "회의 서버에 채팅·전사 기록 조회 기능이 아직 적용되지 않았습니다.",
            )}
          </Callout>
        )}
      </ConsoleCard>
      <MeetingRules />
    </ConsoleForm>
  );
}
