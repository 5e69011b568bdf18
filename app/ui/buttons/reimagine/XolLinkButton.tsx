/** `LinkButton` under the name that the club-branded screens use. */
export { LinkButton as XolLinkButton } from '@/ui/buttons/LinkButton';
