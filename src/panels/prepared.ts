// The menus and dialogs that answer a first press, all fetched at once when the first conversation can be
// read: twenty files would hold the page up.

export { saveTeamOrder } from "../core/team/team-order";
export { switchToUnlistedTeam } from "../core/team/unlisted-team";
export { CreateCategoryDialog } from "./categories/CreateCategoryDialog";
export { saveCategoryOrder, saveChannelOrder } from "./categories/categories";
export { BrowseChannelsDialog } from "./channels/BrowseChannelsDialog";
export { ChannelConfirmDialog } from "./channels/ChannelConfirmDialog";
export { ChannelEditDialog } from "./channels/ChannelEditDialog";
export { CreateChannelDialog } from "./channels/CreateChannelDialog";
export { StatusDialog } from "./custom-status/StatusDialog";
export { NewDirectMessageDialog } from "./direct-messages/NewDirectMessageDialog";
export { HelpMenuList } from "./header/HelpMenuList";
export { MobileMenu } from "./header/MobileMenu";
export { ProductMenuList } from "./header/ProductMenuList";
export { AddMenuList } from "./sidebar/AddMenuList";
export { ChannelMenuList } from "./sidebar/ChannelMenuList";
export { saveDirectMessageOrder } from "./sidebar/direct-message-order";
export { findStep } from "./sidebar/find-step";
export { QuickSwitcherDialog } from "./switcher/QuickSwitcherDialog";
