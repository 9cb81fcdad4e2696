/*
 * Edits the rules for creating accounts as one draft that is saved as a whole, with the invitation
 * list placed among them. Settings and invitations are loaded together into a single answer,
 * `settings`; the draft is made from the settings half by `toDraft`. Reading and saving write the
 * server's settings back into that answer and leave the other half alone. Invitations do not wait
 * for the form to be saved: their changes go straight into the answer, while whether one may be
 * sent follows the draft's switches, saved or not.
 */
import {
  getAdminRegistrationSettings,
  listAdminRegistrationInvitations,
  updateAdminRegistrationSettings,
} from "../../api/console/registration";
import {
  EmailDomain,
  maxInvitationHours,
  type RegistrationSettings,
} from "../../contracts/console/registration";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { SwitchRow } from "../../ui/SwitchRow";
import { TextAreaField } from "../../ui/TextAreaField";
import { useAnswer } from "../../ui/useAnswer";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleForm } from "../frame/ConsoleForm";
import { ConsoleLoading } from "../frame/ConsoleLoading";
import { describeWrongEntry } from "../frame/console-texts";
import { NumberField } from "../frame/NumberField";
import { SwitchCard } from "../frame/SwitchCard";
import { TypedList } from "../frame/TypedList";
import { useConsoleDraft } from "../frame/useConsoleDraft";
import { RegistrationInvitations } from "./RegistrationInvitations";

/**
 * The draft holds what can be edited. `updatedAt` is left out, so it is neither edited nor sent
 * back; the page takes it from the answer.
 */
const toDraft = ({ updatedAt: _, ...settings }: RegistrationSettings) => settings;

/**
 * Turns typed text into a list: "Haeon.example, labs.haeon.example " becomes ["haeon.example",
 * "labs.haeon.example"]. A run of commas and whitespace counts as one separator.
 */
function splitDomains(text: string): string[] {
  // Splitting leaves an empty string at a leading or trailing separator and for an empty text.
  // Without the filter an empty field would count as one domain, and `findMistake` would not
  // notice that none is given. Duplicates are kept.
  return text
    .toLowerCase()
    .split(/[\s,]+/)
    .filter((domain) => domain !== "");
}

/** How new accounts may come into being. */
export function RegistrationPage() {
  const t = useTranslate();
  const settings = useAnswer("registration", async () => {
    // Both requests run side by side, and if either fails the whole load fails: the page is not
    // shown with one half missing.
    const [registration, invitations] = await Promise.all([
      getAdminRegistrationSettings(),
      listAdminRegistrationInvitations(),
    ]);
    return { registration, invitations };
  });
  const { answer } = settings;
  const form = useConsoleDraft({
    stored: answer && toDraft(answer.registration),
    async read() {
      const registration = await getAdminRegistrationSettings();
      // The spread keeps the invitations already loaded, since only the settings were read anew.
      settings.update((known) => ({ ...known, registration }));
      return toDraft(registration);
    },
    async save(draft) {
      // The order matters: the saved settings are stored before the list is requested, so they are
      // in place whatever becomes of the second request. The list is read again because switching
      // email invitations off invalidates the ones not yet accepted, as the switch tells the
      // administrator.
      const registration = await updateAdminRegistrationSettings(draft);
      settings.update((known) => ({ ...known, registration }));
      // The rules are saved by now: a list that cannot be had anew stays as it was.
      const invitations = await listAdminRegistrationInvitations().catch(() => undefined);
      // Undefined means the reload failed. An empty list is truthy and is stored like any other.
      if (invitations) settings.update((known) => ({ ...known, invitations }));
    },
    saved: t("가입 설정을 저장했습니다."),
    // `draft` is declared further down, after this hook call. That works because the function runs
    // when a save has failed, long after the render has assigned it; calling it during the hook
    // call would throw.
    describeFailure(failure) {
      const isValid = (domain: string) => EmailDomain.safeParse(domain).success;
      const wrong = describeWrongEntry(t, draft?.allowedEmailDomains ?? [], isValid);
      // The trim removes the space left at the end when `wrong` is empty.
      return `${describeRefusal(failure, t("가입 설정을 저장하지 못했습니다."))} ${wrong}`.trim();
    },
    // An empty domain list is a mistake only while all three switches are on, because only then
    // can strangers sign up. With `publicServer` on but local accounts off, the same empty list
    // passes.
    findMistake: (draft) =>
      draft.accountCreationEnabled &&
      draft.localAccountCreationEnabled &&
      draft.publicServer &&
      draft.allowedEmailDomains.length === 0
        ? t("공개 가입을 사용하려면 가입 허용 이메일 도메인을 하나 이상 입력하세요.")
        : undefined,
  });
  const { draft, edit } = form;
  // The hooks above must run on every render, so this early return has to stay below them. Testing
  // both values also lets the code below use them without further checks.
  if (!draft || !answer) {
    return (
      <ConsoleLoading
        of={settings}
        loading={t("가입 설정을 불러오는 중…")}
        failed={t("가입 설정을 불러오지 못했습니다.")}
      />
    );
  }
  const stateOf = (isOn: boolean) => t(isOn ? "활성화" : "비활성화");
  return (
    <ConsoleForm
      section="registration"
      description={t("신규 계정 생성 경로, 회사 이메일 도메인 및 초대 만료 정책을 관리합니다.")}
      form={form}
      updatedAt={answer.registration.updatedAt}
    >
      <SwitchCard
        title={t("계정 생성")}
        description={t("끄면 기존 사용자는 로그인할 수 있지만 모든 인증 방식의 신규 계정 생성은 차단됩니다.")}
        checked={draft.accountCreationEnabled}
        onChange={(accountCreationEnabled) => edit({ accountCreationEnabled })}
      />
      <ConsoleCard>
        <SwitchRow
          title={t("로컬 계정 가입")}
          description={t(
            "LDAP 또는 SSO와 별도로 이메일·비밀번호 계정을 만들 수 있게 합니다. 이메일 확인은 필수입니다.",
          )}
          state={stateOf(draft.localAccountCreationEnabled)}
          checked={draft.localAccountCreationEnabled}
          onChange={(localAccountCreationEnabled) => edit({ localAccountCreationEnabled })}
        />
        <TypedList
          value={draft.allowedEmailDomains}
          split={splitDomains}
          separator=", "
          onChange={(allowedEmailDomains) => edit({ allowedEmailDomains })}
        >
          {(typed) => (
            <TextAreaField
              {...typed}
              label={t("가입 허용 이메일 도메인")}
              rows={3}
              placeholder="haeon.example, global.haeon.example, labs.haeon.example"
              help={t(
                "쉼표 또는 공백으로 구분합니다. 공개 가입을 사용할 때는 하나 이상 필수이며, 신규 LDAP·SSO 계정에도 적용됩니다.",
              )}
            />
          )}
        </TypedList>
      </ConsoleCard>
      <SwitchCard
        title={t("공개 서버")}
        description={t(
          "초대 없이 가입 확인 메일을 요청할 수 있습니다. 허용 도메인과 이메일 확인은 그대로 적용됩니다.",
        )}
        checked={draft.publicServer}
        onChange={(publicServer) => edit({ publicServer })}
      />
      <ConsoleCard>
        <SwitchRow
          title={t("전자우편 초대")}
          description={t(
            "슈퍼 관리자가 로컬 계정 가입 링크를 보낼 수 있습니다. 끄면 수락하지 않은 초대가 즉시 무효화됩니다.",
          )}
          state={stateOf(draft.emailInvitationsEnabled)}
          checked={draft.emailInvitationsEnabled}
          onChange={(emailInvitationsEnabled) => edit({ emailInvitationsEnabled })}
        />
        <NumberField
          label={t("초대 만료 시간")}
          unit={t("시간")}
          min={1}
          max={maxInvitationHours}
          help={t("기본값은 48시간이며 최대 30일입니다.")}
          value={draft.invitationExpiryHours}
          onChange={(invitationExpiryHours) => edit({ invitationExpiryHours })}
        />
        <RegistrationInvitations
          invitations={answer.invitations}
          mayInvite={
            draft.accountCreationEnabled && draft.localAccountCreationEnabled && draft.emailInvitationsEnabled
          }
          onChange={(change) =>
            settings.update((known) => ({ ...known, invitations: change(known.invitations) }))
          }
        />
      </ConsoleCard>
    </ConsoleForm>
  );
}
