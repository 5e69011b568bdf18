/** The link button under the name that the club-branded screens know it by. */
export { LinkButton as XolLinkButton } from '@/ui/buttons/LinkButton';
