import * as z from "zod";
import { CloudProvider, ConnectorService } from "../ai/connectors";
import { areDistinct, DateTime } from "../fields";

const ConnectorDomain = z
  .string()
  .trim()
  .toLowerCase()
  .min(1)
  .max(253)
  .regex(/^(?:[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?\.)+[a-z]{2,63}$/);

/** The site's set-up of one cloud provider; the client secret itself is never returned. */
export const CalendarConnectorInstallation = z.object({
  provider: CloudProvider,
  enabled: z.boolean(),
  calendarEnabled: z.boolean().default(true),
  driveEnabled: z.boolean().default(true),
  mailEnabled: z.boolean().default(true),
  clientId: z.string().max(512),
  clientSecretConfigured: z.boolean(),
  tenantId: z.string().max(128).nullable(),
  allowedDomains: z.array(ConnectorDomain).max(100),
  redirectUri: z.url(),
  updatedAt: DateTime.nullable(),
});
export type CalendarConnectorInstallation = z.infer<typeof CalendarConnectorInstallation>;

export const CalendarConnectorInstallationList = z.object({
  installations: z.array(CalendarConnectorInstallation).length(CloudProvider.options.length),
});
export type CalendarConnectorInstallationList = z.infer<typeof CalendarConnectorInstallationList>;

/** Body of a change; an absent client secret keeps the stored one. */
export const CalendarConnectorUpdate = z.object({
  enabled: z.boolean(),
  calendarEnabled: z.boolean().default(true),
  driveEnabled: z.boolean().default(true),
  mailEnabled: z.boolean().default(true),
  clientId: z.string().trim().max(512),
  clientSecret: z.string().trim().min(8).max(4096).optional(),
  clearClientSecret: z.boolean().default(false),
  tenantId: z.string().trim().min(1).max(128).nullable().default(null),
  allowedDomains: z
    .array(ConnectorDomain)
    .max(100)
    .refine(areDistinct, "Calendar connector domains must be unique"),
});
export type CalendarConnectorUpdate = z.infer<typeof CalendarConnectorUpdate>;

const UserId = z.string().min(1).max(120);

/** The accounts that people have connected, as an administrator sees them. */
export const ConnectorAccountList = z.object({
  accounts: z
    .array(
      z.object({
        userId: UserId,
        displayName: z.string().trim().min(1).max(80),
        provider: CloudProvider,
        email: z.email(),
        connectors: z.array(ConnectorService).min(1).max(3),
        connectedAt: DateTime,
        updatedAt: DateTime,
      }),
    )
    .max(100),
});
export type ConnectorAccountList = z.infer<typeof ConnectorAccountList>;

export const ConnectorAccountQuery = z.object({ q: z.string().trim().max(80).default("") });
export type ConnectorAccountQuery = z.infer<typeof ConnectorAccountQuery>;

export const ConnectorAccountRef = z.object({ userId: UserId, connector: ConnectorService });
export type ConnectorAccountRef = z.infer<typeof ConnectorAccountRef>;
