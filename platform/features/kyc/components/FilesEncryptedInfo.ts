/** The privacy notice where players upload a PAN card. It is the one for address documents. */
export { EncryptedAndSecure as FilesEncryptedInfo } from '@/platform/features/addressVerification/components/EncryptedAndSecure';
