/** The privacy notice where players upload a PAN card: the same component as for address documents. */
export { EncryptedAndSecure as FilesEncryptedInfo } from '@/platform/features/addressVerification/components/EncryptedAndSecure';
