import type * as z from "zod";
import {
  AiFeaturePolicyList,
  type AiFeaturePolicyUpdate,
  AiUsageReport,
  type ChatModelEndpoint,
  DocumentRagStatus,
  type EmbeddingModelEndpoint,
  LocalAiAdminSettings,
  type LocalAiSettingsUpdate,
  ModelCatalog,
  ModelTestResult,
  RequeueResult,
} from "../contracts/ai-settings";
import {
  CalendarConnectorInstallation,
  CalendarConnectorInstallationList,
  type CalendarConnectorUpdate,
  type CloudProvider,
} from "../contracts/calendar";
import { ConnectorAccountList, type ConnectorService } from "../contracts/connectors";
import { TeamAndUserSettings, type UpdateAdminTeamAndUserSettingsRequest } from "../contracts/people";
import {
  type Announcement,
  AnnouncementAttachmentResult,
  AnnouncementBanner,
  type AnnouncementBannerUpdate,
  type AnnouncementCreate,
  AnnouncementPage,
  AnnouncementResult,
  type AnnouncementUpdate,
  BannerAttachmentResult,
  Branding,
  type BrandingUpdate,
  RegistrationInvitation,
  RegistrationInvitationList,
  RegistrationSettings,
  type RegistrationSettingsUpdate,
} from "../contracts/site";
import { MobileSettings, type MobileSettingsUpdate } from "../contracts/site-operations";
import { del, encodeImage, get, patch, post, postFile, put, send, url } from "./request";

// Registration, teams and users, the mobile app

export const getAdminRegistrationSettings = () => get(RegistrationSettings, "/api/v1/admin/registration");

export const updateAdminRegistrationSettings = (settings: RegistrationSettingsUpdate) =>
  patch(RegistrationSettings, "/api/v1/admin/registration", settings);

export const listAdminRegistrationInvitations = async () =>
  (await get(RegistrationInvitationList, "/api/v1/admin/registration/invitations")).invitations;

export const createAdminRegistrationInvitation = (email: string) =>
  post(RegistrationInvitation, "/api/v1/admin/registration/invitations", { email });

export const deleteAdminRegistrationInvitation = (invitationId: string) =>
  send("DELETE", url`/api/v1/admin/registration/invitations/${invitationId}`);

export const getAdminTeamAndUserSettings = () => get(TeamAndUserSettings, "/api/v1/admin/team-and-users");

export const updateAdminTeamAndUserSettings = (settings: UpdateAdminTeamAndUserSettingsRequest) =>
  patch(TeamAndUserSettings, "/api/v1/admin/team-and-users", settings);

export const getAdminMobileSettings = () => get(MobileSettings, "/api/v1/admin/mobile");

export const updateAdminMobileSettings = (settings: MobileSettingsUpdate) =>
  patch(MobileSettings, "/api/v1/admin/mobile", settings);

// Branding

export const updateAdminBranding = (branding: BrandingUpdate) =>
  patch(Branding, "/api/v1/admin/branding", branding);

export const uploadAdminBrandingFavicon = async (image: Blob) =>
  post(Branding, "/api/v1/admin/branding/favicon", await encodeImage(image));

export const deleteAdminBrandingFavicon = () => del(Branding, "/api/v1/admin/branding/favicon");

export const uploadAdminBrandingImage = async (image: Blob) =>
  post(Branding, "/api/v1/admin/branding/image", await encodeImage(image));

export const deleteAdminBrandingImage = () => del(Branding, "/api/v1/admin/branding/image");

// The site banner and the announcements

export const updateAdminAnnouncementBanner = (banner: AnnouncementBannerUpdate) =>
  put(AnnouncementBanner, "/api/v1/admin/announcement-banner", banner);

export const uploadAdminAnnouncementBannerAttachment = (file: File) =>
  postFile(BannerAttachmentResult, "/api/v1/admin/announcement-banner/attachments", file);

export const deleteAdminAnnouncementBannerAttachment = (attachmentId: string) =>
  del(BannerAttachmentResult, url`/api/v1/admin/announcement-banner/attachments/${attachmentId}`);

export const listAdminAnnouncements = (limit = 50, offset = 0) =>
  get(AnnouncementPage, "/api/v1/admin/announcements", { query: { limit, offset } });

export const createAdminAnnouncement = (announcement: AnnouncementCreate) =>
  post(AnnouncementResult, "/api/v1/admin/announcements", announcement);

export const updateAdminAnnouncement = (announcementId: string, announcement: AnnouncementUpdate) =>
  patch(AnnouncementResult, url`/api/v1/admin/announcements/${announcementId}`, announcement);

/** Archives the announcement, if nobody has changed it since it was read. */
export const deleteAdminAnnouncement = ({ id, revision }: Announcement) =>
  del(AnnouncementResult, url`/api/v1/admin/announcements/${id}`, { expectedRevision: revision });

export const uploadAdminAnnouncementAttachment = (announcementId: string, file: File) =>
  postFile(
    AnnouncementAttachmentResult,
    url`/api/v1/admin/announcements/${announcementId}/attachments`,
    file,
  );

export const deleteAdminAnnouncementAttachment = (announcementId: string, attachmentId: string) =>
  del(
    AnnouncementAttachmentResult,
    url`/api/v1/admin/announcements/${announcementId}/attachments/${attachmentId}`,
  );

// AI models, features and usage

export const getAdminLocalAiSettings = () => get(LocalAiAdminSettings, "/api/v1/admin/local-ai");

export const updateAdminLocalAiSettings = (settings: z.input<typeof LocalAiSettingsUpdate>) =>
  patch(LocalAiAdminSettings, "/api/v1/admin/local-ai", settings);

export const listAdminLocalAiModels = (endpoint: z.input<typeof ChatModelEndpoint>) =>
  post(ModelCatalog, "/api/v1/admin/local-ai/models", endpoint);

/** Has the server try a chat model with settings that need not be saved. */
export const testAdminLocalAiSettings = (endpoint: z.input<typeof ChatModelEndpoint>) =>
  post(ModelTestResult, "/api/v1/admin/local-ai/test", endpoint);

export const testAdminLocalAiEmbedding = (endpoint: z.input<typeof EmbeddingModelEndpoint>) =>
  post(ModelTestResult, "/api/v1/admin/local-ai/embedding/test", endpoint);

interface UsagePage {
  from: string;
  to: string;
  q?: string;
  limit?: number;
  offset?: number;
}

export const getAdminLocalAiUsage = ({ from, to, q, limit, offset }: UsagePage) =>
  get(AiUsageReport, "/api/v1/admin/local-ai/usage", {
    query: { from, to, q: q || undefined, limit, offset },
  });

export const getAdminAiFeatures = () => get(AiFeaturePolicyList, "/api/v1/admin/ai/features");

export const updateAdminAiFeatures = (update: AiFeaturePolicyUpdate) =>
  patch(AiFeaturePolicyList, "/api/v1/admin/ai/features", update);

// Cloud connectors and document indexing

export const listAdminAiCalendarConnectors = async () =>
  (await get(CalendarConnectorInstallationList, "/api/v1/admin/ai/calendar-connectors")).installations;

export const updateAdminAiCalendarConnector = (
  provider: CloudProvider,
  installation: z.input<typeof CalendarConnectorUpdate>,
) => put(CalendarConnectorInstallation, url`/api/v1/admin/ai/calendar-connectors/${provider}`, installation);

export const listAdminAiConnectorAccounts = async (search = "") => {
  const query = { q: search.trim() || undefined };
  return (await get(ConnectorAccountList, "/api/v1/admin/ai/connector-accounts", { query })).accounts;
};

export const deleteAdminAiConnectorAccount = (userId: string, connector: ConnectorService) =>
  send("DELETE", url`/api/v1/admin/ai/connector-accounts/${userId}/${connector}`);

export const getAdminDocumentRagStatus = () => get(DocumentRagStatus, "/api/v1/admin/document-rag");

/** Queues failed documents again and answers with their number. */
export const retryAdminDocumentRagFailures = async (limit = 100) =>
  (await post(RequeueResult, "/api/v1/admin/document-rag/retry-failures", { limit })).requeued;
