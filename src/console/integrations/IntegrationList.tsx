import "./IntegrationList.css";
import type { ReactNode } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Loading } from "../../ui/Loading";
import { MoreButton } from "../../ui/MoreButton";
import { Tag } from "../../ui/Tag";
import { ConsoleCard } from "../frame/ConsoleCard";
import type { Integrations } from "./useIntegrations";

interface IntegrationListProps {
  title: string;
  empty: string;
  /** Says that the secret is shown only now. */
  secretNote: string;
  integrations: Integrations;
  /** The ids of what is listed; nothing until it is loaded. */
  ids: readonly string[] | undefined;
  children: ReactNode;
}

/** The cards of all integrations of a kind. */
export function IntegrationList({
  title,
  empty,
  secretNote,
  integrations: { isLoading, error, isBusy, loadMore, secret, hide },
  ids,
  children,
}: IntegrationListProps) {
  const t = useTranslate();
  // Nobody may miss the only copy because the list could not be had anew.
  const isOrphan = secret !== undefined && !ids?.includes(secret.ownerId);
  return (
    <ConsoleCard title={title}>
      {error && <Callout kind="danger">{error}</Callout>}
      {isOrphan && <OneTimeSecret note={secretNote} text={secret.text} onHide={hide} />}
      {isLoading && !ids && <Loading text={t("불러오는 중…")} />}
      {ids?.length === 0 && <p>{empty}</p>}
      {children}
      {loadMore && <MoreButton loading={isBusy("more")} onMore={loadMore} />}
    </ConsoleCard>
  );
}

interface IntegrationCardProps {
  name: string;
  /** What it stands for in code: an address, a command. */
  code: string;
  /** States in a word each. */
  badges?: readonly string[];
  description?: string;
  meta: string;
  secret: { note: string; text: string; onHide: () => void } | undefined;
  /** Buttons, the destructive ones last. */
  footer: ReactNode;
  children?: ReactNode;
}

export function IntegrationCard({
  name,
  code,
  badges = [],
  description = "",
  meta,
  secret,
  footer,
  children,
}: IntegrationCardProps) {
  return (
    <article className="integration-card" aria-label={name}>
      <header>
        <strong>{name}</strong>
        <code>{code}</code>
        {badges.map((badge) => (
          <Tag key={badge}>{badge}</Tag>
        ))}
      </header>
      {description && <p>{description}</p>}
      <p className="integration-card-meta">{meta}</p>
      {secret && <OneTimeSecret {...secret} />}
      {children}
      <footer>{footer}</footer>
    </article>
  );
}

interface OneTimeSecretProps {
  note: string;
  text: string;
  onHide: () => void;
}

/** A secret that nobody can fetch again. */
function OneTimeSecret({ note, text, onHide }: OneTimeSecretProps) {
  const t = useTranslate();
  return (
    <div className="one-time-secret" role="status">
      <p>{note}</p>
      <code>{text}</code>
      <Button small onClick={() => onHide()}>
        {t("확인했습니다")}
      </Button>
    </div>
  );
}
