/*
 * Reads and changes the registration settings and manages invitations by email address. The list
 * arrives wrapped in an object and is handed out as a plain array, while creating an invitation
 * answers with the new one alone.
 */
import {
  RegistrationInvitation,
  RegistrationInvitationList,
  RegistrationSettings,
  type RegistrationSettingsUpdate,
} from "../../contracts/console/registration";
import { get, patch, post, send, url } from "../request";

export const getAdminRegistrationSettings = () => get(RegistrationSettings, "/api/v1/admin/registration");

export const updateAdminRegistrationSettings = (settings: RegistrationSettingsUpdate) =>
  patch(RegistrationSettings, "/api/v1/admin/registration", settings);

export const listAdminRegistrationInvitations = async () =>
  (await get(RegistrationInvitationList, "/api/v1/admin/registration/invitations")).invitations;

export const createAdminRegistrationInvitation = (email: string) =>
  post(RegistrationInvitation, "/api/v1/admin/registration/invitations", { email });

/**
 * Takes the id of the invitation, not the email address that it was created for.
 */
export const deleteAdminRegistrationInvitation = (invitationId: string) =>
  send("DELETE", url`/api/v1/admin/registration/invitations/${invitationId}`);
