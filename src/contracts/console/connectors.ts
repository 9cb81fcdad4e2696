/*
 * Describes how a site sets up its cloud providers and which accounts people have connected.
 * Installations are read and changed through separate schemas, so the client secret goes in but
 * only a flag comes out. Connected accounts are searched with one query and pointed to by user and
 * service.
 */
import * as z from "zod/mini";
import { CloudProvider, ConnectorService } from "../ai/connectors";
import { areDistinct, checked, DateTime, list, oneForEach, shownName, text, trimmedText } from "../fields";

const ConnectorDomain = checked(
  z.string(),
  z.trim(),
  z.toLowerCase(),
  z.minLength(1),
  z.maxLength(253),
  z.regex(/^(?:[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?\.)+[a-z]{2,63}$/),
);

export const maxClientIdLength = 512;
export const maxClientSecretLength = 4096;
export const maxTenantIdLength = 128;

/** The site's set-up of one cloud provider; the client secret itself is never returned. */
export const CalendarConnectorInstallation = z.object({
  provider: CloudProvider,
  enabled: z.boolean(),
  calendarEnabled: z._default(z.boolean(), true),
  driveEnabled: z._default(z.boolean(), true),
  mailEnabled: z._default(z.boolean(), true),
  clientId: text(0, maxClientIdLength),
  clientSecretConfigured: z.boolean(),
  tenantId: z.nullable(text(0, maxTenantIdLength)),
  allowedDomains: list(ConnectorDomain, 0, 100),
  redirectUri: z.url(),
  updatedAt: z.nullable(DateTime),
});
export type CalendarConnectorInstallation = z.infer<typeof CalendarConnectorInstallation>;

/**
 * Holds an installation for each CloudProvider, so adding a provider there affects which lists
 * parse.
 */
export const CalendarConnectorInstallationList = z.object({
  installations: oneForEach(CloudProvider, CalendarConnectorInstallation),
});
export type CalendarConnectorInstallationList = z.infer<typeof CalendarConnectorInstallationList>;

/** Body of a change; an absent client secret keeps the stored one. */
export const CalendarConnectorUpdate = z.object({
  enabled: z.boolean(),
  calendarEnabled: z._default(z.boolean(), true),
  driveEnabled: z._default(z.boolean(), true),
  mailEnabled: z._default(z.boolean(), true),
  clientId: trimmedText(0, maxClientIdLength),
  clientSecret: z.optional(trimmedText(8, maxClientSecretLength)),
  clearClientSecret: z._default(z.boolean(), false),
  tenantId: z._default(z.nullable(trimmedText(1, maxTenantIdLength)), null),
  allowedDomains: checked(
    list(ConnectorDomain, 0, 100),
    z.refine(areDistinct, "Calendar connector domains must be unique"),
  ),
});
/**
 * In the parsed value the three service switches have become true and tenantId null where they
 * were absent. Leaving those out therefore does not keep what is stored, unlike leaving out the
 * secret.
 */
export type CalendarConnectorUpdate = z.infer<typeof CalendarConnectorUpdate>;

/**
 * Shared by the account list and ConnectorAccountRef, so an id read from the list fits the
 * reference.
 */
const UserId = text(1, 120);

/** The accounts that people have connected, as an administrator sees them. */
export const ConnectorAccountList = z.object({
  accounts: list(
    z.object({
      userId: UserId,
      displayName: shownName(trimmedText(1, 80)),
      provider: CloudProvider,
      email: z.email(),
      connectors: list(ConnectorService, 1, 3),
      connectedAt: DateTime,
      updatedAt: DateTime,
    }),
    0,
    100,
  ),
});
export type ConnectorAccountList = z.infer<typeof ConnectorAccountList>;

export const maxAccountSearchLength = 80;

/**
 * An absent q parses as an empty string, so the reader does not have to handle undefined.
 */
export const ConnectorAccountQuery = z.object({
  q: z._default(trimmedText(0, maxAccountSearchLength), ""),
});
export type ConnectorAccountQuery = z.infer<typeof ConnectorAccountQuery>;

/**
 * Points to a single service of a user, while a listed account can hold up to three.
 */
export const ConnectorAccountRef = z.object({ userId: UserId, connector: ConnectorService });
export type ConnectorAccountRef = z.infer<typeof ConnectorAccountRef>;
