/*
 * Edits the settings of one provider's OAuth application: its credentials, the services that
 * people may connect, the allowed domains and the redirect addresses to register. toDraft turns a
 * stored installation into what the form edits, and toUpdate turns that draft into what is sent;
 * the check before saving uses the same conversion as the save itself. useConsoleDraft runs the
 * cycle of reading, checking and saving. Each newer installation goes to the parent through
 * onSaved and returns as the installation prop, from which the stored side of the draft is built
 * again.
 */
import {
  listAdminAiCalendarConnectors,
  updateAdminAiCalendarConnector,
} from "../../../api/console/connectors";
import {
  type CalendarConnectorInstallation,
  CalendarConnectorUpdate,
  maxClientIdLength,
  maxClientSecretLength,
  maxTenantIdLength,
} from "../../../contracts/console/connectors";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { keysOf } from "../../../lib/keys-of";
import { ActionButton } from "../../../ui/ActionButton";
import { Callout } from "../../../ui/Callout";
import { CheckRow } from "../../../ui/CheckRow";
import { SwitchRow } from "../../../ui/SwitchRow";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { describeConsoleFailure } from "../../frame/console-texts";
import { SecretField } from "../../frame/SecretField";
import { submitAtEnter } from "../../frame/submit-at-enter";
import { TypedList } from "../../frame/TypedList";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { connectorNames, providers } from "./connector-names";
import { RedirectAddress } from "./RedirectAddress";

interface ConnectorInstallationCardProps {
  installation: CalendarConnectorInstallation;
  /**
   * Called after a save and also after a fresh read, so the parent must take it as "this is the
   * newest state" and not as proof that somebody saved.
   */
  onSaved: (installation: CalendarConnectorInstallation) => void;
}

/**
 * Stands in wherever no tenant is given: in the draft when none is stored, as the placeholder, and
 * in the update when the field is left blank.
 */
const anyTenant = "organizations";

/**
 * The first four names are taken out just to keep them from the rest, since they are facts about
 * the installation and not settings to edit. What remains in settings is copied as it is.
 */
function toDraft({
  provider: _provider,
  clientSecretConfigured: _configured,
  redirectUri: _redirectUri,
  updatedAt: _updatedAt,
  tenantId,
  ...settings
}: CalendarConnectorInstallation) {
  // The stored secret is not available here, only whether one is configured, so the field starts
  // empty. An empty field therefore has to mean "unchanged", and deleting needs a flag of its own.
  return {
    ...settings,
    clientSecret: "",
    clearClientSecret: false,
    tenantId: tenantId ?? anyTenant,
  };
}

/**
 * " Example.com, ,example.org" gives "example.com" and "example.org". Lower case makes two
 * spellings of a domain equal, but repeats are kept here, so that the check before saving can
 * point them out.
 */
const toDomains = (text: string) =>
  text
    .split(",")
    .map((domain) => domain.trim().toLowerCase())
    .filter((domain) => domain !== "");

/**
 * The counterpart of toDraft. It runs for the check as well as for the save, so it must stay free
 * of side effects.
 */
function toUpdate(
  provider: CalendarConnectorInstallation["provider"],
  { clientSecret, clearClientSecret, tenantId, ...settings }: ReturnType<typeof toDraft>,
) {
  // An empty secret with no removal leaves the key out, and the stored one is kept. A typed secret
  // is sent, unless removal is ticked: then just the flag goes. Spreading false adds nothing,
  // which is what makes the condition work. The tenant is null for Google, and for Microsoft a
  // field of mere spaces becomes "organizations".
  return {
    ...settings,
    ...(clientSecret !== "" && !clearClientSecret && { clientSecret }),
    clearClientSecret,
    tenantId: provider === "microsoft" ? tenantId.trim() || anyTenant : null,
  };
}

/**
 * Keyed by the field of the update to which a problem belongs. A field that is not listed here
 * yields no text from findMistake.
 */
const mistakes: Readonly<Record<string, KnownText>> = {
  clientSecret: "클라이언트 비밀번호는 8자 이상이어야 합니다.",
  allowedDomains: "허용 이메일 도메인은 example.com처럼 입력하고, 같은 도메인은 한 번만 적어 주세요.",
};

/** The one application that stands for this installation at a provider, and what people may connect through it. */
export function ConnectorInstallationCard({ installation, onSaved }: ConnectorInstallationCardProps) {
  const t = useTranslate();
  const { provider, clientSecretConfigured, redirectUri } = installation;
  // The keys of services are names of switches in the draft, such as driveEnabled, and the values
  // are the connectors they stand for. That is why one key can serve both for draft[service] and
  // for looking up a name or an address.
  const { name, services } = providers[provider];
  const form = useConsoleDraft({
    stored: toDraft(installation),
    // Reads the list of installations and picks out this provider, falling back on the one already
    // at hand if the list lacks it. The parent is told before the draft is returned, so that the
    // card's title line and addresses match what the form compares with.
    async read() {
      const installations = await listAdminAiCalendarConnectors();
      const newest = installations.find((one) => one.provider === provider) ?? installation;
      onSaved(newest);
      return toDraft(newest);
    },
    together: [["clientId", "tenantId", "clientSecret", "clearClientSecret"]],
    // The answer to the save, not the draft, goes to the parent. The new stored side thus has an
    // empty secret field again and shows whether a secret is now configured.
    save: async (draft) => onSaved(await updateAdminAiCalendarConnector(provider, toUpdate(provider, draft))),
    saved: t(`${name} 설정을 저장했습니다.`, `${name} settings saved.`),
    describeFailure: (failure) =>
      describeConsoleFailure(t, failure, {
        showsMessage: true,
        otherwise: "외부 커넥터 설정을 저장하지 못했습니다.",
      }),
    // Runs the contract's own schema over the update, so problems are found before anything is
    // sent.
    findMistake(draft) {
      const { error } = CalendarConnectorUpdate.safeParse(toUpdate(provider, draft));
      // Takes the outermost field of the first problem: a path of "allowedDomains" and 1 leads to
      // the text about domains. Without a problem the lookup is for the word "undefined", which
      // has no entry, so the result is undefined and there is no mistake to show.
      const mistake = mistakes[String(error?.issues[0]?.path[0])];
      return mistake && t(mistake);
    },
  });
  const { draft, edit } = form;
  // callback("mail/google") gives the current origin followed by /api/v1/mail/google/callback. The
  // address is built from where the console is open, while the one for the calendar comes ready
  // made with the installation.
  const callback = (path: string) => `${location.origin}/api/v1/${path}/callback`;
  return (
    <ConsoleCard
      title={name}
      description={t(clientSecretConfigured ? "클라이언트 비밀번호 저장됨" : "비밀번호 미설정")}
    >
      <form
        className="console-card-form"
        aria-label={name}
        onSubmit={(event) => {
          // Keeps the browser from sending the form itself and loading a new page, which would
          // lose the draft.
          event.preventDefault();
          form.submit();
        }}
        onKeyDown={form.busy ? submitAtEnter : undefined}
      >
        <SwitchRow
          title={t(draft.enabled ? "활성화" : "비활성화")}
          checked={draft.enabled}
          onChange={(enabled) => edit({ enabled })}
        />
        <fieldset>
          <legend>{t("사용자 연결 허용")}</legend>
          {keysOf(services).map((service) => (
            <CheckRow
              key={service}
              title={connectorNames[services[service]]}
              checked={draft[service]}
              onToggle={() => edit({ [service]: !draft[service] })}
            />
          ))}
        </fieldset>
        <TextField
          label={t("클라이언트 ID")}
          maxLength={maxClientIdLength}
          value={draft.clientId}
          onChange={(clientId) => edit({ clientId })}
        />
        <SecretField
          label={t("클라이언트 비밀번호")}
          maxLength={maxClientSecretLength}
          placeholder={t(clientSecretConfigured ? "저장된 값 유지" : "비밀번호 입력")}
          value={draft.clientSecret}
          onChange={(clientSecret) => edit({ clientSecret, clearClientSecret: false })}
          removal={
            clientSecretConfigured
              ? {
                  label: t("저장된 비밀번호 삭제"),
                  checked: draft.clearClientSecret,
                  // Ticking this leaves any typed secret in the draft, and toUpdate then leaves it
                  // out. Typing into the field unticks it again, so the later of the two actions
                  // wins.
                  onChange: (clearClientSecret) => edit({ clearClientSecret }),
                }
              : undefined
          }
        />
        {provider === "microsoft" && (
          <TextField
            label={t("Microsoft 테넌트")}
            maxLength={maxTenantIdLength}
            placeholder={anyTenant}
            value={draft.tenantId}
            onChange={(tenantId) => edit({ tenantId })}
          />
        )}
        <TypedList
          value={draft.allowedDomains}
          split={toDomains}
          separator=", "
          onChange={(allowedDomains) => edit({ allowedDomains })}
        >
          {(typed) => (
            <TextField
              {...typed}
              label={t("허용 이메일 도메인")}
              placeholder="example.com, example.org"
              help={t("쉼표로 구분합니다. 비우면 모든 도메인을 허용합니다.")}
            />
          )}
        </TypedList>
        <RedirectAddress label={t("캘린더 리다이렉트 URI")} address={redirectUri} />
        {provider === "google" && (
          <RedirectAddress
            label={t("개인 메일함 리다이렉트 URI")}
            help={t(
              "Google Cloud의 승인된 리디렉트 URI에 추가하세요. 개인 메일함은 Gmail 읽기·수정·전송 권한을 별도로 요청합니다.",
            )}
            address={callback("mail/google")}
          />
        )}
        <RedirectAddress
          label={t(provider === "google" ? "Google Drive 리다이렉트 URI" : "Microsoft Drive 리다이렉트 URI")}
          help={t(
            `${name} OAuth 앱의 승인된 리다이렉트 URI에 이 주소를 등록합니다.`,
            `Add this address to the authorised redirect URIs of your ${name} OAuth app.`,
          )}
          address={callback(`ai/connectors/${services.driveEnabled}`)}
        />
        <RedirectAddress
          label={t(provider === "google" ? "Gmail 리다이렉트 URI" : "Outlook Mail 리다이렉트 URI")}
          help={t(
            `${name} OAuth 앱의 승인된 리다이렉트 URI에 메일 주소도 등록합니다.`,
            `Add the address for mail to the redirect URIs of your ${name} OAuth app as well.`,
          )}
          address={callback(`ai/connectors/${services.mailEnabled}`)}
        />
        {form.error && <Callout kind="danger">{form.error}</Callout>}
        {form.success && <Callout kind="success">{form.success}</Callout>}
        <ActionButton type="submit" kind="primary" busy={form.busy} busyLabel={t("저장 중…")}>
          {t(`${name} 설정 저장`, `Save ${name} settings`)}
        </ActionButton>
      </form>
    </ConsoleCard>
  );
}
