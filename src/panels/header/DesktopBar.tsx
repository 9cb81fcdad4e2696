/*
 * Lays out the wide bar: product menu and brand first, then the search box with its filter button,
 * then the header place, help and profile. Pressing the brand loads "/" as a whole new page, and
 * only when mayPageGo agrees, so the check has to stay in front of location.assign.
 */
import { useSlice } from "../../core/context";
import { Place } from "../../core/Place";
import { mayPageGo } from "../../lib/leave-page";
import { BrandMark } from "../../ui/BrandMark";
import { SearchBox } from "../search/SearchBox";
import { SearchFilterButton } from "../search/SearchFilterButton";
import { HelpMenu } from "./HelpMenu";
import { ProductMenu } from "./ProductMenu";
import { ProfileButton } from "./ProfileButton";

export function DesktopBar() {
  // The selector returns the stored branding object and the fields are taken out afterwards, so no
  // new object is made for each comparison.
  const { brandMark, serviceName } = useSlice(({ site }) => site.branding);
  return (
    <>
      <div className="global-header-start">
        <ProductMenu />
        <button
          type="button"
          className="global-header-brand"
          onClick={() => mayPageGo() && location.assign("/")}
        >
          <BrandMark letters={brandMark} />
          <span className="global-header-name">{serviceName}</span>
        </button>
      </div>

      <SearchBox id="global-search-input" onLeave={(field) => field.blur()}>
        <SearchFilterButton />
      </SearchBox>
      <div className="global-header-end">
        <Place name="header" />
        <HelpMenu />
        <ProfileButton />
      </div>
    </>
  );
}
