import { useRef, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { BrandMark } from "../../ui/BrandMark";
import { Menu } from "../../ui/Menu";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { SearchBox } from "../search/SearchBox";
import { SearchFilterButton } from "../search/SearchFilterButton";
import { ActivityButtons } from "./ActivityButtons";
import { HeaderButton } from "./HeaderButton";
import { HelpEntries } from "./HelpEntries";
import { ProductMenu } from "./ProductMenu";
import type { GlobalHeaderProps } from "./props";

export function DesktopBar(props: GlobalHeaderProps) {
  const t = useTranslate();
  const { branding, userName } = props;
  const [openMenu, setOpenMenu] = useState<"product" | "help">();
  const productButton = useRef<HTMLButtonElement>(null);
  const helpButton = useRef<HTMLButtonElement>(null);
  const toggle = (menu: typeof openMenu) => setOpenMenu((open) => (open === menu ? undefined : menu));
  const closeMenu = () => setOpenMenu(undefined);

  return (
    <>
      <div className="global-header-start">
        <HeaderButton
          ref={productButton}
          icon="products"
          label={t("제품 메뉴")}
          aria-haspopup="menu"
          aria-controls="product-switcher-menu"
          aria-expanded={openMenu === "product"}
          onClick={() => toggle("product")}
        />
        <button type="button" className="global-header-brand" onClick={() => location.assign("/")}>
          <BrandMark letters={branding.brandMark} />
          <span className="global-header-name">{branding.serviceName}</span>
        </button>
      </div>

      <SearchBox id="global-search-input" onLeave={(field) => field.blur()}>
        <SearchFilterButton />
      </SearchBox>

      <div className="global-header-end">
        <ActivityButtons {...props} />
        <HeaderButton
          ref={helpButton}
          icon="info"
          label={t("도움말")}
          aria-haspopup="menu"
          aria-controls="global-help-menu"
          aria-expanded={openMenu === "help"}
          onClick={() => toggle("help")}
        />
        <button
          type="button"
          className="global-header-profile"
          aria-label={`${userName} · ${t("마이페이지")}`}
          title={`${userName} · ${t("마이페이지")}`}
          aria-haspopup="menu"
          aria-expanded={props.profileMenuOpen}
          onClick={(event) => props.onOpenProfile(event.currentTarget)}
        >
          <PersonAvatar
            person={{ id: props.userId, displayName: userName, avatarUrl: props.avatarUrl }}
            presence={props.presence}
          />
        </button>
      </div>

      {openMenu === "product" && <ProductMenu {...props} anchor={productButton} onClose={closeMenu} />}
      {openMenu === "help" && (
        <Menu id="global-help-menu" anchor={helpButton} label={t("도움말")} onClose={closeMenu}>
          <HelpEntries {...props} />
        </Menu>
      )}
    </>
  );
}
